// A ring that widens, drawn in one go: the brush sets down heavily and runs dry on its way round. It is red in front, where it strikes, and drags
// dry black hairs behind it. Where a piece is broken out it is torn.
// It may run thin, but never ends before its line does: it strikes there too.
uniform vec4 ring;             // its middle and its radius
uniform vec4 ends = vec4(1e9); // places where it is open

void main() {
    vec2 from = place - ring.xy;
    float reach = length(from), own = 40.0 * hash(floor(ring.xy)), turn = fract(0.72 + 0.002 * own - atan(from.y, from.x) / 6.2832);
    vec2 way = from / reach + own;
    float thick = mix(0.3, 0.42, smoothstep(1.0, 8.0, ring.z)); // a small one would be all border
    float across = (reach - ring.z + min(0.08 * ring.z, 0.5) * (noise(way * 0.9) - 0.5)) / thick, side = across > 0.0 ? own : own + 20.0;
    float hairs = 0.5 * noise(vec2(turn * 14.0, across * 5.0 + own)) + 0.5 * noise(vec2(turn * 34.0, across * 15.0));
    float press = (1.1 - 0.65 * turn) * (0.9 + 0.25 * noise(way * 2.3)) * smoothstep(-0.03, 0.05, turn);
    float torn = 0.02 * noise(vec2(turn * 60.0, side)) + (0.04 + 0.16 * turn) * noise(vec2(turn * 260.0, side));
    float open = min(6.2832 * turn * ring.z, min(distance(place, ends.xy), distance(place, ends.zw)));
    float thread = 0.16 - 0.4 * torn - abs(across), behind = max(-across / press, 0.0);
    float inner = max(press - torn - max(across, -0.4 * across) - smoothstep(0.3 + 2.4 * hairs, 0.0, open), thread);
    float dry = 0.05 + 0.6 * turn * turn + 0.15 * (noise(way * 2.9) - 0.5) + 0.45 * smoothstep(0.4, 1.6, behind);
    float body = smoothstep(0.0, 0.08, inner) * max(smoothstep(dry - 0.05, dry + 0.07, hairs), smoothstep(0.0, 0.04, thread));
    float rim = smoothstep(-0.12, -0.07, inner) * smoothstep(0.16, 0.0, inner) * (1.0 - body) * smoothstep(1.6, 1.0, behind);
    vec3 tone = mix(tint.rgb / max(tint.a, 0.01) * (1.15 - 0.3 * hairs), vec3(0.1, 0.1, 0.12), smoothstep(0.2, 0.3, behind + 0.3 * (hairs - 0.5)));
    colour = vec4(tone * body + paper * rim, body + rim) * tint.a * seen();
}
