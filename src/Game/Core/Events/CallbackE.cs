/*
 * Gives the event bus its handler shapes, from none to six arguments. They return nothing, and
 * EventCenter compares their exact types, so CallbackE<int> and CallbackE<long> can't share an id.
 */
namespace HotFixTag.EventSystem;

public delegate void CallbackE();

public delegate void CallbackE<T>(T argument);

public delegate void CallbackE<T1, T2>(T1 first, T2 second);

public delegate void CallbackE<T1, T2, T3>(T1 first, T2 second, T3 third);

public delegate void CallbackE<T1, T2, T3, T4>(T1 first, T2 second, T3 third, T4 fourth);

public delegate void CallbackE<T1, T2, T3, T4, T5>(T1 first, T2 second, T3 third, T4 fourth, T5 fifth);

public delegate void CallbackE<T1, T2, T3, T4, T5, T6>(T1 first, T2 second, T3 third, T4 fourth, T5 fifth, T6 sixth);
