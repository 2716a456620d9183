// What stands behind the ground, hardly more than a breath: a dry brush has left its upper border, and its foot is lost in mist.
// uv: along its line, depth below it.
uniform float thickness; // so deep it is gone

void main() {
    float threads = noise(vec2(place.x * 0.7, place.y * 12.0)), press = smoothstep(0.2, 0.75, noise(vec2(place.x * 0.19 + seed, 2.0)));
    float below = uv.y + 0.3 - 0.65 * cloud(place * vec2(1.2, 0.6) + seed) - 0.1 * threads;
    float body = smoothstep(0.0, 0.4, below) * smoothstep(thickness, 0.4 * thickness, below);
    paint(paper, (2.0 + 2.0 * press) * (0.55 + 0.6 * threads), body);
}
