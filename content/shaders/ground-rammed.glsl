#include "ground"

// The foot of a tower of earth that was rammed layer upon layer. It grows broader as it goes down, and a crack runs through it.
const float layer = 1.35;

// Where the boards between two layers have left a gap.
float gap(vec2 p, float down) {
    float along = noise(vec2(p.x * 0.16, down + seed));
    return abs(p.y - down - 0.2 * noise(vec2(p.x * 0.15, seed))) - 0.22 * smoothstep(0.45, 0.7, along);
}

float body(vec2 p) {
    Mark tower = markAt(p.x, 54.0);
    float x = tower.x - 21.0, aside = abs(x), broad = 12.5 + 0.75 * p.y + 0.5 * floor(p.y / layer) + 0.2 * jagged(p.y * 2.1, tower.number);
    float crack = 0.1 + 0.12 * p.y - abs(x - 2.0 - 0.4 * p.y - 1.6 * jagged(p.y * 0.8, tower.number));
    float foot = min(broad - aside, min(gap(p, layer + 0.2), gap(p, 2.0 * layer + 0.3)));
    return max(min(foot, -crack), 0.95 - 0.6 * clamp((aside - 12.0) / 14.0, 0.0, 1.0) - p.y);
}

void main() {
    begin(torn);
    grain = vec2(below.x, 1.5 * depth);
    finish(0.0);
}
