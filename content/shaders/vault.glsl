// The darkness of a closed vault, with one light in the middle of the view.
uniform vec4 view;
uniform float low;                // how far the light hangs below the middle, in heights of the view
uniform float deep = 1.0;         // how much the darkness hides
uniform float _LightPower = -1.0; // from -1, out, to 1
uniform float _LightSize;         // -1: no larger than a candle's
uniform float _AllLight;          // 1: day

void main() {
    vec2 away = (place - view.xy - view.zw * vec2(0.56, 0.5)) / abs(view.w) + vec2(0.0, low);
    float border = length(away * vec2(0.8, 1.0)) + 0.12 * (cloud(place * 0.16) - 0.5);
    float glow = clamp(_LightPower + 0.4, 0.0, 1.0) * (1.0 - smoothstep(0.1, 1.1 + _LightSize, border));
    float amount = deep * (1.0 - glow) * (1.0 - _AllLight) * tint.a;
    colour = vec4(ink * 0.55 * amount, amount);
}
