#include "ground"

// The foot of a tower of earth that was rammed layer upon layer. It grows broader as it goes down, and a crack runs through it.
const float layer = 1.45;

// Where the boards between two layers have left a gap.
float gap(vec2 p, float down) {
    float opened = 1.4 * noise(vec2(p.x * 0.11, down + seed)) - 1.0 + 0.25 * noise(vec2(p.x * 0.9, down));
    return abs(p.y - down - 0.25 * noise(vec2(p.x * 0.15, seed))) - (opened > 0.0 ? 0.4 : 1.6) * opened;
}

float body(vec2 p) {
    Mark tower = markAt(p.x, 48.0);
    float x = tower.x - 17.0, aside = abs(x), broad = 15.0 + 0.5 * p.y + 0.7 * floor(p.y / layer) + 0.25 * jagged(p.y * 2.1, tower.number);
    float crack = 0.15 + 0.13 * p.y - 0.8 * abs(x - 1.0 - 0.5 * p.y - 1.3 * jagged(p.y * 0.9, tower.number));
    float foot = min(2.0 * (broad - aside), min(gap(p, layer), gap(p, 2.0 * layer)));
    return min(max(foot, 0.95 - 0.6 * clamp((aside - 14.0) / 5.0, 0.0, 1.0) - p.y), -3.0 * crack);
}

void main() {
    begin(torn);
    float x = markAt(below.x, 48.0).x - 17.0;
    grain = vec2(below.x, 1.6 * depth);
    dry = 0.9 * smoothstep(5.0, 14.0, x) * smoothstep(19.0, 17.0, x);
    finish(0.0);
}
