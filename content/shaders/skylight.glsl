// A screen effect: broad rays of light from beyond the upper edge of the screen, which end in bristles of a flat brush.
uniform float _LightPower; // strength from 0 to 1

void main() {
    vec2 from = uv - vec2(0.62, -0.35);
    float turn = from.x / from.y, far = length(from);
    float shafts = 0.55 * noise(vec2(turn * 9.0, 2.0)) + 0.45 * noise(vec2(turn * 23.0, 7.0));
    float hair = 0.6 * noise(vec2(turn * 90.0, far * 1.5)) + 0.4 * noise(vec2(turn * 230.0, far * 3.0)) - 0.5;
    float held = smoothstep(0.42, 0.56, shafts + 0.35 * hair - 0.12 * uv.y);
    float amount = _LightPower * held * (0.6 + 0.8 * (shafts - 0.4)) * smoothstep(1.05, 0.1, uv.y + 0.3 * hair) * smoothstep(0.75, 0.2, abs(turn));
    colour = vec4(tint.rgb * amount * 0.34, 0.0);
}
