// Darkness over a rectangle, except around two lights.
#define sheetHere() 1.0 // the paper texture isn't visible in the dark, and reading it takes a quarter of the time
// Positions of the lights, from (0, 0) at the lower left corner of the rectangle to (1, 1). (-1, -1) for no light.
uniform vec2 _OffsetA = vec2(-1), _OffsetB = vec2(-1);
uniform float _DarkAlpha; // opacity of the darkness, from 0 to 1

// Returns the darkness around one light, from 0 to 1.
float dark(vec2 point) {
    vec2 away = (vec2(uv.x, 1.0 - uv.y) - point) * vec2(abs(dFdy(uv.y) / dFdx(uv.x)), 1.0); // in heights of the rectangle
    return smoothstep(0.12, 0.62, length(away));
}

void main() {
    float amount = _DarkAlpha * dark(_OffsetA) * dark(_OffsetB);
    colour = vec4(ink * amount, amount);
}
