/*
 * Carries one fixed message for pools created with a null argument.
 */
namespace Korvane.Utility.KVException;

public sealed class ParamsNullException() : Exception("params is null");
