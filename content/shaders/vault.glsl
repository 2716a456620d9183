// Darkness over the whole view, with one light near its middle.
uniform vec4 view; // left, bottom, width and height of the visible area, in world units
uniform float low; // how far the light is below the middle, in heights of the view
uniform float deep = 1.0; // opacity of the darkness, from 0 to 1
uniform float _LightPower = -1.0; // brightness of the light: out below -0.4, full from 0.6 on
uniform float _LightSize; // enlarges the light, in heights of the view; at -1 it is as small as that of a candle
uniform float _AllLight; // from 0 to 1, where the darkness is gone

void main() {
    vec2 away = (place - view.xy - view.zw * vec2(0.56, 0.5)) / abs(view.w) + vec2(0.0, low);
    float border = length(away * vec2(0.8, 1.0)) + 0.12 * (cloud(place * 0.16) - 0.5);
    float glow = clamp(_LightPower + 0.4, 0.0, 1.0) * (1.0 - smoothstep(0.1, 1.1 + _LightSize, border));
    float amount = deep * (1.0 - glow) * (1.0 - _AllLight) * tint.a;
    colour = vec4(ink * 0.55 * amount, amount);
}
