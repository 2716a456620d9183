#include "ground"

// A tree so thick that a house stands in it: the floor is one of its boughs, and pours down into the trunk.
float across(vec2 p) { return markAt(p.x, 52.0).x - 17.0; }

// The bough beside the trunk, whose side runs in one hollow curve into a lip. p: so far from its foot, and below the floor.
float hollow(vec2 p, float steep, float lip) {
    float side = 2.0 * exp(min(-steep * p.x, 2.5)) * smoothstep(6.5, 2.0, p.x); // nothing is left of it where the next tree begins
    return (lip + side - p.y) / sqrt(1.0 + steep * steep * side * side);
}

float body(vec2 p) {
    float x = across(p), beside = abs(x) - 13.0;
    return hollow(vec2(beside, p.y), x < 0.0 ? 0.55 : 0.3, 0.9 + 0.3 * noise(vec2(p.x * 0.2, seed)));
}

void main() {
    begin(torn);
    float x = across(below);
    float steeper = x < 0.0 ? 1.0 + 0.8215 * smoothstep(-16.0, -9.0, x) : 1.0; // hairs pass from one side of the trunk to the other
    grain = vec2(abs(below.x) + depth, 1.2 * steeper * body(below)); // the brush came along the bough and turned down
    dry = smoothstep(4.0, 11.0, x) * smoothstep(19.0, 14.0, x);
    frays = step(3.0, abs(x));
    finish(body(below), 0.0);
}
