namespace Vorlane;

/// <summary>
/// Moves the swordswoman in the background of the title screen: she stands, looks around, walks, reacts to swords that fall near her,
/// and sometimes sits down to play the flute.
/// </summary>
public sealed class Wanderer : Component
{
    /// <summary>Distance in units within which a falling sword alarms her.</summary>
    const float AlarmDistance = 9;

    /// <summary>Duration of her longest song, in seconds.</summary>
    const float LongestSong = 22;

    /// <summary>How fast she speeds up and slows down, in units per second squared.</summary>
    const float Acceleration = 30;

    [Authored(Main = true)] readonly Vector2 range = new(-20, 20); // leftmost and rightmost position that she walks to
    [Authored] readonly float sits;                                // seconds that she sits with her flute at first; 0 lets her start on her feet

    Figure figure = null!;
    float speed, targetSpeed;
    float? alarm;
    int songs; // number of songs played so far

    static readonly string[] solos = ["Play_DiziSolo_Music_01", "Play_DiziSolo_Music_02", "Play_DiziSolo_Music_03"];
    static RandomSource Random => App.Current.Random;

    // True while the title music plays. She stays silent during the credits, which have their own music.
    static bool IsTitleMusicPlaying => SoundController.Instance.getCurMusic() == SoundController.BGMusicEvents.Music_ChapterMain;
    float X => Object.Position2D.X;
    bool FacesLeft => Object.LocalScale.X < 0;

    /// <summary>Starts her wandering, which never ends.</summary>
    protected override void Start()
    {
        figure = Get<Figure>()!;
        App.Current.Sound.Switch("Steps", "Soil", Object);
        figure.EventReached += step => App.Current.Sound.Post("Play_Steps", Object);
        StartRoutine(Live());
    }

    /// <summary>Tells her that a sword has hit the ground at this x coordinate. She reacts only if she stands near it.</summary>
    public void NoticeSword(float x)
    {
        if (Math.Abs(x - X) < AlarmDistance) alarm = x;
    }

    IEnumerator<Wait> Live()
    {
        yield return Wait.Seconds(1.5f + sits);
        if (sits > 0) yield return StartRoutine(Rise());
        for (int hours = 1; ; hours++)
        {
            float far = Math.Clamp(X + Random.Range(-34f, 34), range.X, range.Y), distance = far - X;
            if (Math.Abs(distance) > 3) yield return StartRoutine(Go(far, Math.Abs(distance) > 9 ? "run" : "walk"));
            for (int looks = Random.Range(1, 4); looks > 0; looks--) yield return StartRoutine(Look(Random.Range(2.5f, 7)));
            if (hours % 5 == 0 && IsTitleMusicPlaying) yield return StartRoutine(PlayTheFlute());
        }
    }

    IEnumerator<Wait> Go(float x, string gait)
    {
        yield return StartRoutine(TurnTo(x));
        var entry = figure.Play(gait);
        entry.MixTime = .25f;
        targetSpeed = entry.GroundSpeed * (FacesLeft ? -1 : 1);
        while (Math.Abs(x - X) > speed * speed / (2 * Acceleration) && (x - X) * targetSpeed > 0) yield return Wait.Frame;
        targetSpeed = 0;
        figure.Play("stand").MixTime = .35f;
    }

    IEnumerator<Wait> Look(float seconds)
    {
        alarm = null; // swords that fell while she was walking don't alarm her any more
        for (float waited = 0; waited < seconds; waited += Time.Delta)
        {
            if (alarm is { } x)
            {
                alarm = null;
                yield return StartRoutine(TakeStand(x));
            }
            yield return Wait.Frame;
        }
        if (Random.Chance(.6f)) yield return StartRoutine(TurnTo(X + (FacesLeft ? 1 : -1)));
    }

    IEnumerator<Wait> TakeStand(float x)
    {
        yield return StartRoutine(TurnTo(x));
        figure.Play("toFight");
        figure.Queue("fight");
        yield return Wait.Seconds(Random.Range(2f, 4));
        figure.Play("fromFight");
        figure.Queue("stand");
        yield return Wait.Seconds(.8f);
    }

    IEnumerator<Wait> PlayTheFlute()
    {
        figure.Play("sitDown");
        figure.Queue("flute");
        App.Current.Sound.Post("Play_SitDown", Object);
        App.Current.Sound.Post("Stop_Music");
        yield return Wait.Seconds(2);
        App.Current.Sound.Post(solos[songs++ % solos.Length], Object);
        double end = Time.Now + LongestSong;
        yield return Wait.Until(() => Time.Now > end || !IsTitleMusicPlaying);
        App.Current.Sound.Post("Stop_DiziSolo", Object);
        App.Current.Sound.Post("Play_Music");
        yield return StartRoutine(Rise());
    }

    IEnumerator<Wait> Rise()
    {
        figure.Play("rise");
        figure.Queue("stand");
        yield return Wait.Seconds(1.5f);
    }

    // The turn shows her back for a moment, and there the figure is mirrored.
    IEnumerator<Wait> TurnTo(float x)
    {
        if (x < X == FacesLeft) yield break;
        figure.Play("turn");
        figure.Queue("stand");
        yield return Wait.Seconds(.25f);
        Object.LocalScale *= new Vector2(-1, 1);
        yield return Wait.Seconds(.25f);
    }

    /// <summary>Moves her along the ground at her present speed.</summary>
    protected override void Update()
    {
        speed += Math.Clamp(targetSpeed - speed, -Acceleration * Time.Delta, Acceleration * Time.Delta);
        if (speed == 0) return;
        float x = X + speed * Time.Delta;
        Object.Position2D = new(x, Ground.HighestAt(x) ?? Object.Position2D.Y);
    }
}
