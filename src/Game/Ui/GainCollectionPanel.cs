using static Vorlane.CollectionDataJudge;

namespace Vorlane;

/// Shows something that the player has gained, for as long as its clip lasts or until a tap turns it.
public sealed class GainCollectionPanel : Component
{
    /// A stroke of the fight may still be on its way when it opens. Turned, it closes in the last part of its clip.
    const float Grace = .33f, ClosingTime = .25f;

    [Authored] readonly KeyframePlayer animation = null!;
    [Authored] readonly Text nameText = null!, explainText = null!;
    [Authored] readonly Text? gainText;
    [Authored] readonly Image image = null!;
    [Authored] readonly Portrait? portrait;
    [Authored] readonly SoundController.UIClickedEvents sound = SoundController.UIClickedEvents.Play_UI_Monster;

    /// What players know already needs less time.
    [Authored] readonly float pace = 1;

    /// One without a picture keeps the panel's own.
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

    static bool wasTapped()
    {
        foreach (var done in App.Current.Input.Events)
            if (done.Kind == InputKind.Press) return true;
        return DialogueUI.WantsOn;
    }
}
