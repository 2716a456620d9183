using static Vorlane.CommonEvent;

namespace Vorlane;

/// Hands the player's touches to the skill that is in hand, as places in the world.
public sealed class InputManager(SwordManager swordManager) : IManager
{
    readonly EventHelper _eventHelper = new();
    readonly Queue<RawInput> _rawInputQueue = [];
    IRawInputProvider? _inputProvider;
    JoystickInputWrapper? _joystick;
    IRawInputHandler? _inputHandler;
    Vector2 _TouchPoint;
    bool _hasInit, _isHandlerPressed;
    bool enableInput = true, wasBroken;

    /// The scene's main camera unless another one is set before init.
    public Camera? inputCamera { get; set; }

    /// The player may draw.
    public bool isEnabled => enableInput;

    /// A finger draws on the picture.
    public bool isPressing { get; private set; }

    public void init()
    {
        if (_hasInit) return;
        _hasInit = true;
        inputCamera ??= CameraManager.instance?.mainCamera;
        switchInputProvider(InputProviderType.fingerTouch);
        _joystick = new(this);
        _eventHelper.addListener(ID.onInputEnable, onInputEnable);
    }

    public void unInit()
    {
        if (!_hasInit) return;
        _hasInit = false;
        _rawInputQueue.Clear();
        switchInputProvider(InputProviderType.none);
        _eventHelper.removeListener(ID.onInputEnable, onInputEnable);
    }

    public void afterLevelLoad() { }

    /// Once a frame, by the level root.
    public void update()
    {
        if (_isHandlerPressed && Time.Scale == 0) giveUp(); // a key has stopped the game under the finger
        if (!enableInput || !_hasInit) return;
        _joystick!.update();
        handleRawInput();
    }

    void handleRawInput()
    {
        while (_rawInputQueue.TryDequeue(out var input))
        {
            _TouchPoint = input.type <= RawInputType.PressEnd ? inputCamera!.ScreenToWorld(input.vec2Data) : input.vec2Data;
            switch (input.type)
            {
                case RawInputType.PressStart or RawInputType.JoystickOnMoveStart:
                    isPressing = true;
                    startPress();
                    break;
                case RawInputType.Press or RawInputType.JoystickOnMove:
                    if (_isHandlerPressed) _inputHandler?.onMove(_TouchPoint, input.vec2ExtData);
                    break;
                case RawInputType.PressEnd or RawInputType.JoystickOnMoveEnd:
                    isPressing = false;
                    endPress();
                    _eventHelper.fireEvent(ID.onShowHideSkillBtnUI, true);
                    _eventHelper.fireEvent(ID.onShowHideTopButton, true);
                    break;
                case RawInputType.JoystickOnButtonDown when _isHandlerPressed:
                    giveUp();
                    break;
            }
        }
    }

    void startPress()
    {
        _isHandlerPressed = _inputHandler is not null;
        _inputHandler?.onMoveStart(_TouchPoint);
    }

    void endPress()
    {
        bool wasPressed = _isHandlerPressed;
        _isHandlerPressed = false;
        if (wasPressed) _inputHandler?.onMoveEnd(_TouchPoint);
    }

    /// The skill that is taken in hand calls this. Its predecessor loses the finger.
    public void switchInputHandler(IRawInputHandler? handler)
    {
        if (handler is null) return;
        if (_inputHandler is YuJianSkill) _inputProvider?.DisableMultiInput(); // two fingers that take up the ridden sword go on steering it
        giveUp();
        _inputHandler = null;
        handleRawInput(); // nobody gets what was done before the change, but a finger lifted meanwhile draws no more
        _inputHandler = handler;
        ZLog.log("InputManager switchInputHandler");
        if (isPressing && handler.joinsPress) startPress();
    }

    void giveUp()
    {
        _isHandlerPressed = false;
        _inputHandler?.giveUp();
    }

    public void switchInputProvider(InputProviderType type)
    {
        if ((_inputProvider?.iType ?? InputProviderType.none) == type) return;
        if (_inputProvider is not null)
        {
            _inputProvider.onRawInputEvent -= onRawInputHandler;
            _inputProvider.onMultiInputEvent -= OnMultiInputEvent;
            _inputProvider.Clean();
        }
        _inputProvider = type switch
        {
            InputProviderType.fingerTouch => new TouchInputWrapper(swordManager),
            InputProviderType.gestureTouch => new GestureInputWrapper(),
            _ => null,
        };
        if (_inputProvider is null) return;
        _inputProvider.onRawInputEvent += onRawInputHandler;
        _inputProvider.onMultiInputEvent += OnMultiInputEvent;
    }

    public void onRawInputHandler(RawInput newInput)
    {
        if (enableInput) _rawInputQueue.Enqueue(newInput);
    }

    void OnMultiInputEvent(bool isMultiInput) => _eventHelper.fireEventImmediately(ID.OnChangedMultiInput, isMultiInput);

    bool onInputEnable(CommonEvent eventObj)
    {
        if (eventObj.eventData is not bool isOn) return false;
        enableInput = isOn;
        if (!isOn) breakPress();
        else if (wasBroken) _eventHelper.fireEvent(ID.onShowHideSkillBtnUI, true);
        if (isOn) wasBroken = false;
        if (_inputProvider is not null) _inputProvider.DisableInput = !enableInput;
        return false;
    }

    void breakPress()
    {
        if (isPressing)
        {
            wasBroken = true; // the stroke has hidden all buttons, and nobody will hear of its end
            _eventHelper.fireEvent(ID.onShowHideTopButton, true);
        }
        isPressing = false;
        _rawInputQueue.Clear(); // else the next stroke would begin where this one was broken off
        _inputProvider?.DisableMultiInput();
        giveUp();
    }
}
