// What stands behind the ground, paler than all before it: a dry brush has drawn its upper border and a few cuts below that, and its foot is lost
// in mist.
// uv: along its line, depth below it.
uniform float thickness; // so deep it is gone

void main() {
    float threads = noise(vec2(place.x * 0.7, place.y * 12.0)), press = smoothstep(0.25, 0.7, noise(vec2(place.x * 0.33 + seed, 2.0)));
    float below = uv.y + 0.25 - 0.5 * cloud(place * vec2(0.9, 0.5) + seed);
    float body = smoothstep(0.0, 0.22, below) * smoothstep(thickness, 0.35 * thickness, below);
    float line = press * smoothstep(0.05 + 0.14 * press, 0.03, below) * smoothstep(0.15, 0.4, threads + 0.3 * press);
    float cuts = strokes(place + below * vec2(0.5, 0.0), vec2(0.42, 0.05), 1.1, 0.55) * exp(-below * 0.9);
    paint(paper, 0.45 + 0.7 * threads * exp(-below * 1.1) + 1.7 * line + 0.8 * cuts, body);
}
