// Broad shafts of light from beyond the upper border.
uniform float _LightPower;

void main() {
    vec2 from = uv - vec2(0.62, -0.35);
    float turn = from.x / from.y;
    float shafts = 0.55 * noise(vec2(turn * 9.0, 2.0)) + 0.45 * noise(vec2(turn * 23.0, 7.0));
    float amount = _LightPower * smoothstep(0.3, 0.8, shafts) * smoothstep(1.05, 0.1, uv.y) * smoothstep(0.75, 0.2, abs(turn));
    colour = vec4(tint.rgb * amount * 0.5, 0.0);
}
