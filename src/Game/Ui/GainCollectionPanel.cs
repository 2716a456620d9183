using static Vorlane.CollectionDataJudge;

namespace Vorlane;

/// <summary>Presents something that the player has gained, until its animation ends or a tap shortens it.</summary>
public sealed class GainCollectionPanel : Component
{
    /// <summary>
    /// In seconds: taps in the first part are ignored, since they may belong to the fight; after a tap only the last part of the
    /// animation is played.
    /// </summary>
    const float Grace = .33f, ClosingTime = .25f;

    [Authored] readonly KeyframePlayer animation = null!;
    [Authored] readonly Text nameText = null!, explainText = null!;
    [Authored] readonly Text? gainText;
    [Authored] readonly Image image = null!;
    [Authored] readonly Portrait? portrait;
    [Authored] readonly SoundController.UIClickedEvents sound = SoundController.UIClickedEvents.Play_UI_Monster;

    /// <summary>Speed of the animation. Higher for gains that players know already.</summary>
    [Authored] readonly float pace = 1;

    /// <summary>
    /// Routine that presents the gain, and ends when the panel is hidden again. If the gain has no image, the panel shows the one
    /// of its prefab.
    /// </summary>
    public IEnumerator<Wait> show(CollectionGainInfo info)
    {
        Object.Active = true;
        SoundController.Instance.PlaySoundClickedEvent(sound);
        (nameText.Words, explainText.Words) = (info.Name, info.explain);
        if (gainText is not null) gainText.Words = info.gainDesc;
        image.Picture = info.image ?? image.Picture;
        if (info.subject is not null && portrait is not null)
        {
            image.Enabled = false;
            portrait.Show(info.subject);
        }
        animation.Play(speed: pace);
        float end = animation.LengthOf(animation.Playing) - ClosingTime;
        for (float seen = 0; animation.IsPlaying; seen += Time.Delta)
        {
            if (seen > Grace && wasTapped()) animation.Time = Math.Max(animation.Time, end);
            yield return Wait.Frame;
        }
        Object.Active = false;
    }

    // True if the player has tapped or pressed a key to continue in this frame.
    static bool wasTapped()
    {
        foreach (var inputEvent in App.Current.Input.Events)
            if (inputEvent.Kind == InputKind.Press) return true;
        return DialogueUI.IsContinuePressed;
    }
}
