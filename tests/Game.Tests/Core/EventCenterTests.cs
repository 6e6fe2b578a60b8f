/*
 * Pins down how EventCenter and Messenger treat their handlers: the order of calls, signatures
 * that don't match, changes during a broadcast, and removal. The handlers write into heard, and
 * its content is compared at the end. Both classes are used statically, so Dispose resets the
 * static state, or handlers would stay for the next test.
 */
using HotFixTag.EventSystem;

namespace Patio.Game.Tests;

public sealed class EventCenterTests : IDisposable
{
    private readonly List<string> heard = [];

    public void Dispose() => StaticState.Reset();

    [Fact]
    public void Handlers_are_called_in_order_and_as_often_as_they_were_added()
    {
        // Kept in a variable because it is added twice and has to be removed as the same delegate.
        CallbackE<int> first = lines => heard.Add($"first {lines}");
        EventCenter.AddListener(EventId.ClearCount, first);
        EventCenter.AddListener<int>(EventId.ClearCount, lines => heard.Add($"second {lines}"));
        EventCenter.AddListener(EventId.ClearCount, first);

        EventCenter.Broadcast(EventId.ClearCount, 2);
        // Takes away one of the two, and it is the later one: "first 3" still comes before "second
        // 3".
        EventCenter.RemoveListener(EventId.ClearCount, first);
        EventCenter.Broadcast(EventId.ClearCount, 3);

        Assert.Equal(["first 2", "second 2", "first 2", "first 3", "second 3"], heard);
    }

    [Fact]
    public void A_handler_of_another_signature_is_refused_and_the_others_stay()
    {
        // The first handler settles that this event carries a float. An int is then refused on
        // adding, removing and broadcasting, as is a broadcast without an argument.
        EventCenter.AddListener<float>(EventId.ShowPopupBonus, delay => heard.Add($"{delay}"));

        var add = Assert.Throws<EventCenter.ListenerException>(() => EventCenter.AddListener<int>(EventId.ShowPopupBonus, _ => { }));
        var remove = Assert.Throws<EventCenter.ListenerException>(() => EventCenter.RemoveListener<int>(EventId.ShowPopupBonus, _ => { }));
        Assert.Throws<EventCenter.BroadcastException>(() => EventCenter.Broadcast(EventId.ShowPopupBonus, 1));
        Assert.Throws<EventCenter.BroadcastException>(() => EventCenter.Broadcast(EventId.ShowPopupBonus));
        // After four refusals the float handler still hears its event.
        EventCenter.Broadcast(EventId.ShowPopupBonus, 2f);

        Assert.StartsWith("Attempting to add listener with inconsistent signature for event type ShowPopupBonus.", add.Message);
        Assert.StartsWith("Attempting to remove listener with inconsistent signature", remove.Message);
        Assert.Equal(["2"], heard);
    }

    [Fact]
    public void Who_joins_or_leaves_during_a_broadcast_counts_from_the_next_one()
    {
        CallbackE late = () => heard.Add("late");
        CallbackE once = null!;
        // Declared before it is assigned, since the handler names itself in order to leave. The
        // first broadcast calls only "once", though "late" is added meanwhile; the second calls
        // only "late".
        once = () =>
        {
            heard.Add("once");
            EventCenter.RemoveListener(EventId.Clear, once);
            EventCenter.AddListener(EventId.Clear, late);
        };
        EventCenter.AddListener(EventId.Clear, once);

        EventCenter.Broadcast(EventId.Clear);
        EventCenter.Broadcast(EventId.Clear);

        Assert.Equal(["once", "late"], heard);
    }

    [Fact]
    public void The_last_handler_can_leave_only_once()
    {
        CallbackE handler = () => heard.Add("called");
        EventCenter.AddListener(EventId.Combo, handler);
        // A handler that was never added is passed over as long as the event has another one. When
        // the last has left, the event itself is unknown: a broadcast stays silent, but a removal
        // throws.
        EventCenter.RemoveListener(EventId.Combo, () => { });
        EventCenter.RemoveListener(EventId.Combo, handler);

        EventCenter.Broadcast(EventId.Combo);
        var error = Assert.Throws<EventCenter.ListenerException>(() => EventCenter.RemoveListener(EventId.Combo, handler));

        Assert.Equal("Attempting to remove listener for type \"Combo\" but Messenger doesn't know about this event type.", error.Message);
        Assert.Empty(heard);
    }

    [Fact]
    public void A_cleanup_keeps_what_is_permanent()
    {
        EventCenter.AddListener(EventId.StartRound, () => heard.Add("start"));
        EventCenter.AddListener(EventId.Round_over, () => heard.Add("over"));
        // The mark belongs to the event, not to a handler, so Cleanup keeps what listens to
        // StartRound and drops the rest.
        EventCenter.MarkAsPermanent(EventId.StartRound);

        EventCenter.Cleanup();
        EventCenter.Broadcast(EventId.StartRound);
        EventCenter.Broadcast(EventId.Round_over);

        Assert.Equal(["start"], heard);
    }

    [Fact]
    public void A_message_with_other_arguments_is_not_heard()
    {
        Action<bool> handler = again => heard.Add($"{again}");
        Messenger.AddListener("enter", handler);

        // Unlike EventCenter, Messenger passes over a broadcast whose argument doesn't fit, and a
        // second removal too. Only adding a handler of another type throws.
        Messenger.Broadcast("enter", 1);
        Messenger.Broadcast("enter", true);
        Assert.Throws<InvalidCastException>(() => Messenger.AddListener<int>("enter", _ => { }));
        Messenger.RemoveListener("enter", handler);
        Messenger.RemoveListener("enter", handler);
        Messenger.Broadcast("enter", false);

        Assert.Equal(["True"], heard);
    }
}
