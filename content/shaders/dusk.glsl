// Dusk over a box, but for the light round two points. They are given as parts of it, counted from its lower left corner.
uniform vec2 _OffsetA = vec2(-1), _OffsetB = vec2(-1);
uniform float _DarkAlpha;

float lit(vec2 point, float edge) {
    vec2 away = (vec2(uv.x, 1.0 - uv.y) - point) * vec2(abs(dFdy(uv.y) / dFdx(uv.x)), 1.0); // in heights of the box
    return 1.0 - smoothstep(0.12, 0.62, length(away) + 0.06 * edge);
}

void main() {
    float edge = 0.7 * noise(uv * 9.0) + 0.3 * noise(uv * 18.0 + 7.3) - 0.5;
    float amount = _DarkAlpha * (1.0 - lit(_OffsetA, edge)) * (1.0 - lit(_OffsetB, edge));
    colour = vec4(ink * amount, amount);
}
