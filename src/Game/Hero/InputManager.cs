using static Vorlane.CommonEvent;

namespace Vorlane;

/// <summary>
/// Passes what the player draws, with fingers or a gamepad, to the selected skill, in world coordinates. swordManager tells
/// whether the hero rides a sword, which is steered differently.
/// </summary>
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

    /// <summary>The camera that converts positions on the screen to positions in the world. If it is null at init, the main camera is used.</summary>
    public Camera? inputCamera { get; set; }

    /// <summary>True while the player can draw, false while input is disabled.</summary>
    public bool isEnabled => enableInput;

    /// <summary>True while the player draws with a finger or with the stick of a gamepad, even if no skill receives that.</summary>
    public bool isPressing { get; private set; }

    /// <summary>Starts to receive input. Does nothing if it was started already.</summary>
    public void init()
    {
        if (hasInit) return;
        hasInit = true;
        inputCamera ??= CameraManager.instance?.mainCamera;
        switchInputProvider(InputProviderType.fingerTouch);
        joystick = new(this);
        eventHelper.addListener(ID.onInputEnable, onInputEnable);
    }

    /// <summary>Stops receiving input, and drops input that wasn't processed yet.</summary>
    public void unInit()
    {
        if (!hasInit) return;
        hasInit = false;
        rawInputQueue.Clear();
        switchInputProvider(InputProviderType.none);
        eventHelper.removeListener(ID.onInputEnable, onInputEnable);
    }

    /// <summary>Does nothing.</summary>
    public void afterLevelLoad() { }

    /// <summary>Reads the gamepad, and passes all input since the last frame to the selected skill. Called once per frame.</summary>
    public void update()
    {
        // If a key pauses the game during a stroke, the stroke is cancelled. A ridden sword continues to follow the finger afterwards.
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

    /// <summary>
    /// Sets the skill that receives the input, and cancels a stroke of the previous one. If a finger is already down, some skills
    /// start a stroke at once (see acceptsHeldFinger). Does nothing if handler is null.
    /// </summary>
    public void switchInputHandler(IRawInputHandler? handler)
    {
        if (handler is null) return;
        if (inputHandler is YuJianSkill) inputProvider?.DisableMultiInput(); // only when riding ends: two fingers that start it continue to steer
        cancelHandler();
        inputHandler = null;
        handleRawInput(); // older input is dropped, but a lifted finger still ends the press
        inputHandler = handler;
        ZLog.log("InputManager switchInputHandler");
        if (isPressing && handler.acceptsHeldFinger) startPress();
    }

    void cancelHandler()
    {
        isHandlerPressed = false;
        inputHandler?.giveUp();
    }

    /// <summary>
    /// Sets how the player draws on the touch screen: with one finger (fingerTouch), with two (gestureTouch) or not at all
    /// (none). Gamepads aren't affected.
    /// </summary>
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

    /// <summary>Stores an input, which the next update passes on. Does nothing while input is disabled.</summary>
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
            wasPressCancelled = true; // the stroke has hidden the buttons, and its end will never be reported
            eventHelper.fireEvent(ID.onShowHideTopButton, true);
        }
        isPressing = false;
        rawInputQueue.Clear(); // otherwise the next stroke would start where this one was cancelled
        inputProvider?.DisableMultiInput();
        cancelHandler();
    }
}
