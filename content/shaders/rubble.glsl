#include "marks"

// Where a wall meets a cliff: three loose stones have sunk against each other below the floor, in one shadow.
// uv: from the joint, up.

// How much of the ink mist leaves: as much as of the rock.
float left;

// One block, over whatever is there already. It lies at a place, turned, and is half as wide and half as high as size.
void put(vec2 middle, float turn, vec2 size, float own) {
    vec2 at = rotated(uv - middle, turn), rough = 0.3 * (vec2(jagged(0.9 * at.y, own), jagged(0.8 * at.x, own + 4.0)) - 0.5);
    vec2 away = size - abs(at + rough);
    float inside = min(away.x, away.y), corner = min(away.x, 0.5) + min(away.y, 0.5); // which are worn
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
    put(vec2(0.9, -4.5), -0.5, vec2(1.15, 0.75), 0.2);
    put(vec2(1.2, -2.75), -0.24, vec2(1.35, 0.8), 0.6);
    put(vec2(-0.95, -3.0), 0.12, vec2(1.5, 1.0), 0.0);
}
