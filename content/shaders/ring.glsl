// An expanding ring that hits whatever it reaches: one stroke round a circle, thick at first and dry at its end. Its outer edge, which hits, is red,
// with dry black bristles behind it. Where a piece is missing, its ends are torn.
// The stroke gets thin, but has no gaps, because the ring also hits there.
uniform vec4 ring; // x, y: middle of the ring; z: its radius; in world units
uniform vec4 ends = vec4(1e9); // x, y and z, w: both ends of the ring, if a piece is missing

// Returns how far inside of a drop this is, in world units. Such drops fly ahead of the ring. turn: position round the ring, from 0 to 1; beyond:
// distance outside of it.
float insideDrop(float turn, float beyond) {
    const float places = 56.0;
    float number = floor(turn * places), own = hash(vec2(number, floor(ring.x))), size = 0.15 * fract(own * 23.0) - 0.02;
    vec2 from = vec2((fract(turn * places) - 0.2 - 0.6 * own) / places * 6.2832 * ring.z, beyond - 0.3 - 0.5 * fract(own * 7.0));
    return size - length(from * vec2(1.0, 0.6));
}

void main() {
    vec2 from = place - ring.xy;
    float reach = length(from), own = 40.0 * hash(floor(ring.xy)), turn = fract(0.72 + 0.002 * own - atan(from.y, from.x) / 6.2832);
    vec2 way = from / reach + own;
    float thick = mix(0.3, 0.42, smoothstep(1.0, 8.0, ring.z)); // thinner while the ring is small
    float beyond = reach - ring.z + min(0.08 * ring.z, 0.5) * (noise(way * 0.9) - 0.5), across = beyond / thick, side = across > 0.0 ? own : own + 20.0;
    float hairs = 0.5 * noise(vec2(turn * 14.0, across * 5.0 + own)) + 0.5 * noise(vec2(turn * 34.0, across * 15.0));
    float fine = 0.5 * noise(vec2(turn * 16.0, across * 9.0 + own)) + 0.5 * noise(vec2(turn * 38.0, across * 21.0));
    float press = (1.1 - 0.65 * turn) * (0.9 + 0.25 * noise(way * 2.3)) * smoothstep(-0.03, 0.05, turn);
    float rough = 0.3 * noise(turn * 38.0, side) * noise(turn * 200.0, side), torn = (0.04 + 0.16 * turn) * noise(vec2(turn * 260.0, side));
    float open = min(6.2832 * turn * ring.z, min(distance(place, ends.xy), distance(place, ends.zw)));
    float thread = 0.16 - 0.4 * torn - abs(across), behind = max(-across / press, 0.0);
    float inner = max(press - rough - torn - max(across, -0.4 * across) - smoothstep(0.3 + 2.4 * hairs, 0.0, open), thread);
    float dry = 0.05 + 0.6 * turn * turn + 0.15 * (noise(way * 2.9) - 0.5) + 0.45 * smoothstep(0.4, 1.6, behind);
    float body = smoothstep(0.0, 0.08, inner) * max(smoothstep(dry - 0.05, dry + 0.07, hairs), smoothstep(0.0, 0.04, thread));
    body = max(body, smoothstep(0.0, 0.03, insideDrop(turn, beyond - thick * press)) * step(1.0, open));
    float rim = smoothstep(-0.12, -0.07, inner) * smoothstep(0.16, 0.0, inner) * (1.0 - body) * smoothstep(1.6, 1.0, behind);
    rim *= smoothstep(0.2, 0.5, noise(turn * 60.0, own));
    vec3 tone = mix(tint.rgb / max(tint.a, 0.01) * (1.25 - 0.55 * fine), vec3(0.1, 0.1, 0.12), smoothstep(0.2, 0.27, behind + 0.75 * (fine - 0.5)));
    colour = vec4(tone * body + paper * rim, body + rim) * tint.a * seen();
}
