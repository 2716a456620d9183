// Dusk over a box, but for the light round two points. They are given as parts of it, counted from its lower left corner.
#define sheetHere() 1.0 // the paper's fibres don't show in it, and reading them takes a quarter of its time
uniform vec2 _OffsetA = vec2(-1), _OffsetB = vec2(-1);
uniform float _DarkAlpha;

float dark(vec2 point) {
    vec2 away = (vec2(uv.x, 1.0 - uv.y) - point) * vec2(abs(dFdy(uv.y) / dFdx(uv.x)), 1.0); // in heights of the box
    return smoothstep(0.12, 0.62, length(away));
}

void main() {
    float amount = _DarkAlpha * dark(_OffsetA) * dark(_OffsetB);
    colour = vec4(ink * amount, amount);
}
