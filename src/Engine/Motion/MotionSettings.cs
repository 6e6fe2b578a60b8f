namespace Patio.Engine;

/// <summary>How a motion runs, said behind it: <c>star.ScaleTo(1.2f, 0.2f).Delay(0.1f).Unscaled()</c>.</summary>
public static class MotionSettings
{
    extension<T>(T motion) where T : Motion
    {
        /// <summary>Waits before its first round. Its start values are read when the wait is over.</summary>
        public T Delay(float seconds)
        {
            motion.SetDelay(seconds);
            return motion;
        }

        /// <summary>Repeats from the start values, so many times or for ever.</summary>
        public T Loop(int? times = null)
        {
            if (times < 1) throw new ArgumentOutOfRangeException(nameof(times));
            motion.SetRounds(times);
            return motion;
        }

        /// <summary>Goes by real time, whatever the speed of the game. What is part of a sequence goes by the sequence's.</summary>
        public T Unscaled()
        {
            motion.IsUnscaled = true;
            return motion;
        }

        /// <summary>A name by which <see cref="Tweens"/> can stop or complete it.</summary>
        public T Named(string name)
        {
            motion.Name = name;
            return motion;
        }

        /// <summary>Called after the delay and before the start values are read.</summary>
        public T OnStart(Action call)
        {
            motion.Started += call;
            return motion;
        }

        /// <summary>Called after each change.</summary>
        public T OnStep(Action call)
        {
            motion.Stepped += call;
            return motion;
        }

        /// <summary>Called when it has completed, not when it was stopped.</summary>
        public T OnDone(Action call)
        {
            motion.Done += call;
            return motion;
        }
    }
}
