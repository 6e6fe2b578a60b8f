/*
 * Types keys into number fields on a headless stage and checks the numbers they hand out. Add
 * builds a field with its digits, caret and go objects and lets it report into the shared list, so
 * that list holds the numbers of all fields of a test in order. Write types the keys, presses
 * Enter and runs one step, so one call makes one finished entry.
 */
namespace Patio.Engine.Tests;

public sealed class NumberFieldTests : IDisposable
{
    private readonly HeadlessHost host = new();
    private readonly List<int> entered = [];

    public void Dispose() => host.Dispose();

    [Theory]
    [InlineData("42", 42)]
    [InlineData("-3-4", -34)]
    [InlineData("12\b5", 15)]
    [InlineData("-", 0)]
    [InlineData("\b\b", 0)]
    [InlineData("12345678901", 123456789)]
    public void A_click_and_some_keys_make_a_number(string keys, int number)
    {
        // The old text must go once the field is clicked and typed into: "42" gives 42 and not
        // 142. Digits after the ninth are dropped.
        Add("field", 0).Text = "1";
        host.Click("field");

        Write(keys);

        Assert.Equal([number], entered);
    }

    [Fact]
    public void Only_the_field_that_was_clicked_last_hears_the_keys()
    {
        var (first, second) = (Add("first", 300), Add("second", -300));
        Write("1");
        host.Click("first");
        Write("2");
        host.Click("second");
        Write("3");
        Assert.Equal(("2", "3"), (first.Text, second.Text));
        Assert.Equal([2, 3], entered);

        second.Owner.Active = false;
        Write("4");
        Assert.Equal(("2", "3"), (first.Text, second.Text));
    }

    private void Write(string keys)
    {
        foreach (var key in keys) host.Stage.Keyboard.Type(key);
        host.Stage.Keyboard.Press(Keys.Enter);
        host.Step();
    }

    private NumberField Add(string name, float y)
    {
        var target = new SceneObject(name) { Size = new(300, 80), Y = y };
        new SceneObject("digits", target).Add<Label>();
        _ = new SceneObject("caret", target);
        var go = new SceneObject("go", target) { Size = new(60), X = 400 }.Add<Button>();
        var field = target.Add<NumberField>();
        go.Clicked += field.Enter;
        field.Entered += entered.Add;
        host.Step();
        return field;
    }
}
