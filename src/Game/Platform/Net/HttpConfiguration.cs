using KVNetwork.Compress;

namespace KVNetwork.Configuration;

/// <summary>How patient a request is, and how often it is tried.</summary>
public sealed class HttpConfiguration
{
    private HttpConfiguration(ConfigBuilder builder)
    {
        ConnectionTimeout = builder.LocalConnectionTimeout;
        Timeout = builder.LocalTimeout;
        MaxRetries = builder.LocalMaxRetries;
        DisableCache = builder.LocalDisableCache;
        StreamFragmentSize = builder.LocalStreamFragmentSize;
        Compress = builder.LocalCompress;
    }

    public TimeSpan ConnectionTimeout { get; }

    /// <summary>So long may a server be silent, or drip. A slow download that goes on has all the time it needs.</summary>
    public TimeSpan Timeout { get; }

    /// <summary>Counts the first try, too.</summary>
    public int MaxRetries { get; }

    /// <summary>Caches on the way are asked for what the server has now; the game keeps none of its own.</summary>
    public bool DisableCache { get; }

    /// <summary>Bytes that are read at once.</summary>
    public int StreamFragmentSize { get; }

    public CompressFactory.CompressType Compress { get; }

    public sealed class ConfigBuilder
    {
        internal TimeSpan LocalConnectionTimeout { get; private set; } = TimeSpan.FromSeconds(20);

        internal TimeSpan LocalTimeout { get; private set; } = TimeSpan.FromSeconds(60);

        internal int LocalMaxRetries { get; private set; } = 1;

        internal bool LocalDisableCache { get; private set; } = true;

        internal int LocalStreamFragmentSize { get; private set; } = 102400;

        internal CompressFactory.CompressType LocalCompress { get; private set; }

        public ConfigBuilder ConnectionTimeout(TimeSpan span) => With(() => LocalConnectionTimeout = span);

        public ConfigBuilder Timeout(TimeSpan span) => With(() => LocalTimeout = span);

        public ConfigBuilder MaxRetries(int count) => With(() => LocalMaxRetries = Math.Max(1, count));

        public ConfigBuilder DisableCache(bool flag) => With(() => LocalDisableCache = flag);

        public ConfigBuilder StreamFragmentSize(int bytes) => With(() => LocalStreamFragmentSize = bytes);

        public ConfigBuilder Compress(CompressFactory.CompressType type) => With(() => LocalCompress = type);

        public HttpConfiguration Build() => new(this);

        private ConfigBuilder With(Action set)
        {
            set();
            return this;
        }
    }
}
