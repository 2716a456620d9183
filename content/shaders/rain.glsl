// A screen effect: rain close to the camera, in long strokes of thin ink, with a pale veil behind them.
// _RainPower: amount of rain, from 0 to 1. _MyTime: seconds, which also pass during pauses.
uniform float _RainPower, _MyTime;

// Returns one layer of strokes, from 0 to 1. many: number of strokes side by side; speed: in strokes per second; chance: part of the strokes that
// exist, from 0 to 1.
float falling(float many, float speed, float chance) {
    vec2 p = vec2(uv.x * many + uv.y * many * 0.09, uv.y * 2.4 - _MyTime * speed);
    float column = floor(p.x);
    p.y += hash(vec2(column, many)) * 9.0;
    float drop = hash(vec2(column, floor(p.y)));
    float across = abs(fract(p.x) - 0.5) * 2.0, along = fract(p.y);
    return step(drop, chance) * smoothstep(0.5, 0.0, across) * smoothstep(0.0, 0.7, along) * smoothstep(1.0, 0.93, along);
}

void main() {
    float drops = 0.55 * falling(260.0, 2.6, 0.3 * _RainPower) + 0.9 * falling(120.0, 3.6, 0.16 * _RainPower);
    float veil = 0.14 * _RainPower * (0.7 + 0.3 * cloud(vec2(uv.x * 3.0 - _MyTime * 0.12, uv.y)));
    float amount = min(1.0, veil + 0.32 * drops);
    colour = vec4(mix(vec3(0.62, 0.65, 0.68), vec3(0.2, 0.24, 0.27), drops / max(drops + veil, 0.001)) * amount, amount);
}
