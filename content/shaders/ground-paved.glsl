#include "ground"

// Flagstones of a street, no two alike. A dry brush went over some of them.
float flagstones(vec2 p) {
    float row = step(0.85, p.y), press = noise(vec2(p.x * 0.5, row * 3.0)); // the nearer, the larger
    vec2 lying = vec2(p.x + slant * p.y, p.y);
    Fold flag = foldAt(lying.x + row * 17.3, 3.1 + 1.0 * row);
    float brushed = 0.24 * hairs(vec2(lying.x, 0.6 * p.y + 9.0 * flag.own), 1.4 * flag.own + 0.2 * press - 0.4 * flag.left);
    float across = joint(0.8 * border(flag), 0.25 + 0.6 * noise(vec2(p.y * 1.5, flag.own * 70.0)));
    return 0.05 + brushed + across + joint(abs(p.y - 0.85), 0.2 + 0.65 * press);
}

// It leads over a bridge, whose arches are wide and low.
const float span = 43.0, crown = 1.0, radius = 33.0, ring = 0.85;

// So far to the right of the middle of an arch.
float acrossArch(float x) { return (fract(x / span) - 0.5) * span; }

// So far above the arch.
float overArch(vec2 p) { return length(vec2(acrossArch(p.x), radius + crown - p.y)) - radius; }

// It is a ring of stones. Lines of paper part them from the wall, and none goes from end to end.
float stones(vec2 p) {
    float away = overArch(p), press = noise(vec2(p.x * 0.22, seed)), radial = border(foldAt(p.x - acrossArch(p.x) * (away / radius), 3.3));
    return max(drawnLine(away - ring, 0.09 * smoothstep(0.3, 0.8, press)), drawnLine(radial, 0.045) * sharp(ring - away));
}

void main() {
    begin(laid);
    if (top < behind + coping) floorInk = flagstones(vec2(uv.x, 1.5 * top));
    finish(overArch(below), stones(below));
}
