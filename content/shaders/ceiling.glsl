// The rock from which others hang: dark, and without end above them.
uniform float foot; // its lower border
void main() {
    float above = place.y - foot - 1.5 * cloud(vec2(place.x * 0.25 + seed, 3.0));
    float body = smoothstep(0.0, 0.08, above);
    if (body <= 0.0) discard;
    float cuts = strokes(place, vec2(1.2, 0.13), 1.2, 0.4);
    paint(paper, 2.3 + 0.5 * cuts + 0.4 * cloud(place * 0.2), body);
}
