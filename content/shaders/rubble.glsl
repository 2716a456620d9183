#include "marks"

// Three loose stones below the floor where a built wall meets natural rock, in a common shadow. uv: offset from the upper end of the joint in world
// units.

// How much of the ink is visible through the mist, from 0 to 1. The rock beside the stones has the same mist.
float left;

// Draws a stone over whatever is there already. size: half its width and half its height; turn: its rotation in radians, counter-clockwise; own: a
// seed.
void drawStone(vec2 middle, float turn, vec2 size, float own) {
    vec2 at = rotated(uv - middle, turn), rough = 0.3 * (vec2(jagged(0.9 * at.y, own), jagged(0.8 * at.x, own + 4.0)) - 0.5);
    vec2 away = size - abs(at + rough);
    float inside = min(away.x, away.y), corner = min(away.x, 0.5) + min(away.y, 0.5); // worn corners
    inside = min(inside, corner - 0.16);
    if (inside < 0.0) return;
    float load = 1.25 - 0.35 * (at.x + size.x) - 0.75 * (size.y - at.y), dry = bristles(0.4 * rotated(at + 9.0 * own, 0.7));
    float press = 0.75 + 0.35 * noise(at * 0.8 + own) - 0.25 * step(0.0, at.x + at.y);
    float ink = 0.2 + 0.3 * own + 0.75 * dragged(load, dry) + 2.2 * joint(inside, press);
    lay(dulled(paper, ink * left), ink * left, 1.0);
}

void main() {
    pixel = fwidth(place.y);
    float down = -uv.y;
    if (down < 1.35) discard;
    left = 1.0 - 0.9 * smoothstep(1.0, 5.6, down - 1.1 + 0.8 * noise(vec2(0.15 * place.x, seed)));
    vec2 shade = rotated(uv - vec2(-0.1, -2.6), 0.35);
    float load = 2.85 - 1.6 * length(shade * vec2(0.6, 0.72)), dark = leaves(load - bristles(0.35 * vec2(shade.y, shade.x)));
    colour = vec4(0.6 * ink, 1.0) * dark * min(1.6 * left, 1.0);
    drawStone(vec2(0.9, -4.5), -0.5, vec2(1.15, 0.75), 0.2);
    drawStone(vec2(1.2, -2.75), -0.24, vec2(1.35, 0.8), 0.6);
    drawStone(vec2(-0.95, -3.0), 0.12, vec2(1.5, 1.0), 0.0);
}
