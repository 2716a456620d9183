// A ring that widens, drawn in one go: the brush sets down heavily and runs dry on its way round. Where a piece is broken out it is torn.
// It may run thin, but never ends before its line does: it strikes there too.
uniform vec4 ring;             // its middle and its radius
uniform vec4 ends = vec4(1e9); // places where it is open

void main() {
    vec2 from = place - ring.xy;
    float reach = length(from), own = 40.0 * hash(floor(ring.xy)), turn = fract(atan(from.y, from.x) / 6.2832 + 0.03 * own);
    vec2 way = from / reach + own;
    float across = (reach - ring.z + 0.8 * (noise(way * 1.9) - 0.5)) / 0.8, side = across > 0.0 ? own : own + 20.0;
    float hairs = 0.55 * noise(vec2(turn * 26.0, across * 5.0 + own)) + 0.45 * noise(vec2(turn * 70.0, across * 14.0));
    float press = max((0.3 + 0.9 * noise(way * 3.1)) * (1.05 - 0.45 * turn), 0.4) + 0.25 * exp(-24.0 * turn);
    float torn = 0.14 * noise(vec2(turn * 60.0, side)) + 0.12 * noise(vec2(turn * 260.0, side));
    float open = min(6.2832 * turn * ring.z, min(distance(place, ends.xy), distance(place, ends.zw)));
    float thread = 0.2 - 0.4 * torn - abs(across), inner = max(press - torn - abs(across) - smoothstep(0.3 + 2.4 * hairs, 0.0, open), thread);
    float dry = 0.1 + 0.36 * smoothstep(0.0, 1.0, turn) + 0.25 * (noise(way * 4.3) - 0.5);
    float body = smoothstep(0.0, 0.08, inner) * max(smoothstep(dry - 0.05, dry + 0.07, hairs), smoothstep(0.0, 0.04, thread));
    float rim = smoothstep(-0.24, -0.15, inner) * smoothstep(0.16, 0.0, inner) * (1.0 - body);
    vec3 tone = tint.rgb / max(tint.a, 0.01) * mix(1.15 - 0.5 * hairs, 0.7, exp(-9.0 * max(inner, 0.0)) * step(0.0, across));
    colour = vec4(tone * body + paper * rim, body + rim) * tint.a * seen();
}
