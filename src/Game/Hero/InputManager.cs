using static Vorlane.CommonEvent;

namespace Vorlane;

/// Hands the player's touches to the skill that is in hand, as places in the world.
public sealed class InputManager(SwordManager swordManager) : IManager
{
    readonly EventHelper eventHelper = new();
    readonly Queue<RawInput> rawInputQueue = [];
    IRawInputProvider? inputProvider;
    JoystickInputWrapper? joystick;
    IRawInputHandler? inputHandler;
    Vector2 touchPoint;
    bool hasInit, isHandlerPressed;
    bool enableInput = true, wasPressCancelled;

    /// The scene's main camera unless another one is set before init.
    public Camera? inputCamera { get; set; }

    /// The player may draw.
    public bool isEnabled => enableInput;

    /// A finger draws on the picture.
    public bool isPressing { get; private set; }

    public void init()
    {
        if (hasInit) return;
        hasInit = true;
        inputCamera ??= CameraManager.instance?.mainCamera;
        switchInputProvider(InputProviderType.fingerTouch);
        joystick = new(this);
        eventHelper.addListener(ID.onInputEnable, onInputEnable);
    }

    public void unInit()
    {
        if (!hasInit) return;
        hasInit = false;
        rawInputQueue.Clear();
        switchInputProvider(InputProviderType.none);
        eventHelper.removeListener(ID.onInputEnable, onInputEnable);
    }

    public void afterLevelLoad() { }

    /// Once a frame, by the level root.
    public void update()
    {
        // A key has stopped the game under the finger. It still leads the ridden sword afterwards.
        if (isHandlerPressed && Time.Scale == 0 && inputHandler is not YuJianSkill) cancelHandler();
        if (!enableInput || !hasInit) return;
        joystick!.update();
        handleRawInput();
    }

    void handleRawInput()
    {
        while (rawInputQueue.TryDequeue(out var input))
        {
            touchPoint = input.type <= RawInputType.PressEnd ? inputCamera!.ScreenToWorld(input.vec2Data) : input.vec2Data;
            switch (input.type)
            {
                case RawInputType.PressStart or RawInputType.JoystickOnMoveStart:
                    isPressing = true;
                    startPress();
                    break;
                case RawInputType.Press or RawInputType.JoystickOnMove:
                    if (isHandlerPressed) inputHandler?.onMove(touchPoint, input.vec2ExtData);
                    break;
                case RawInputType.PressEnd or RawInputType.JoystickOnMoveEnd:
                    isPressing = false;
                    endPress();
                    eventHelper.fireEvent(ID.onShowHideSkillBtnUI, true);
                    eventHelper.fireEvent(ID.onShowHideTopButton, true);
                    break;
                case RawInputType.JoystickOnButtonDown when isHandlerPressed:
                    cancelHandler();
                    break;
            }
        }
    }

    void startPress()
    {
        isHandlerPressed = inputHandler is not null;
        inputHandler?.onMoveStart(touchPoint);
    }

    void endPress()
    {
        bool wasPressed = isHandlerPressed;
        isHandlerPressed = false;
        if (wasPressed) inputHandler?.onMoveEnd(touchPoint);
    }

    /// The skill that is taken in hand calls this. Its predecessor loses the finger.
    public void switchInputHandler(IRawInputHandler? handler)
    {
        if (handler is null) return;
        if (inputHandler is YuJianSkill) inputProvider?.DisableMultiInput(); // two fingers that take up the ridden sword go on steering it
        cancelHandler();
        inputHandler = null;
        handleRawInput(); // nobody gets what was done before the change, but a finger lifted meanwhile draws no more
        inputHandler = handler;
        ZLog.log("InputManager switchInputHandler");
        if (isPressing && handler.joinsPress) startPress();
    }

    void cancelHandler()
    {
        isHandlerPressed = false;
        inputHandler?.giveUp();
    }

    public void switchInputProvider(InputProviderType type)
    {
        if ((inputProvider?.iType ?? InputProviderType.none) == type) return;
        if (inputProvider is not null)
        {
            inputProvider.onRawInputEvent -= onRawInputHandler;
            inputProvider.onMultiInputEvent -= OnMultiInputEvent;
            inputProvider.Clean();
        }
        inputProvider = type switch
        {
            InputProviderType.fingerTouch => new TouchInputWrapper(swordManager),
            InputProviderType.gestureTouch => new GestureInputWrapper(),
            _ => null,
        };
        if (inputProvider is null) return;
        inputProvider.onRawInputEvent += onRawInputHandler;
        inputProvider.onMultiInputEvent += OnMultiInputEvent;
    }

    public void onRawInputHandler(RawInput newInput)
    {
        if (enableInput) rawInputQueue.Enqueue(newInput);
    }

    void OnMultiInputEvent(bool isMultiInput) => eventHelper.fireEventImmediately(ID.OnChangedMultiInput, isMultiInput);

    bool onInputEnable(CommonEvent eventObj)
    {
        if (eventObj.eventData is not bool isOn) return false;
        enableInput = isOn;
        if (!isOn) cancelPress();
        else if (wasPressCancelled) eventHelper.fireEvent(ID.onShowHideSkillBtnUI, true);
        if (isOn) wasPressCancelled = false;
        if (inputProvider is not null) inputProvider.DisableInput = !enableInput;
        return false;
    }

    void cancelPress()
    {
        if (isPressing)
        {
            wasPressCancelled = true; // the stroke has hidden all buttons, and nobody will hear of its end
            eventHelper.fireEvent(ID.onShowHideTopButton, true);
        }
        isPressing = false;
        rawInputQueue.Clear(); // else the next stroke would begin where this one was broken off
        inputProvider?.DisableMultiInput();
        cancelHandler();
    }
}
