#include "ledge"

// Where one kind of ground ends and another begins: a sill of stone lies across the floor, and a pier carries it.
// uv: from the joint, up.
uniform float level; // of the ground

// The sill comes a little further towards us than the floor.
const float back = 0.5, front = 1.5, thick = 0.55, wide = 1.15, course = 1.35;

float line(float away, float press) { return 1.5 * press * smoothstep(0.02 + 0.07 * press, 0.02, abs(away)); }

void main() {
    pixel = fwidth(place.y);
    vec2 p = uv + 0.07 * (vec2(noise(place * 1.3 + seed), noise(place * vec2(0.9, 1.7))) - 0.5);
    float press = 0.45 + 0.5 * noise(place * vec2(0.7, 0.9) + seed), down = -p.y - front, ink, border;
    if (down < 0.0) { // its top, seen from above
        float across = p.x - slant * (p.y + front);
        border = min(wide - abs(across), back - p.y);
        ink = 0.1 + 0.35 * wet() * smoothstep(0.2, 1.0, across) + 0.6 * strokes(vec2(across, p.y), vec2(0.4, 0.03), 0.3, 0.3) + line(down, 0.5);
    } else if (down < thick) {
        border = min(wide - abs(p.x), thick - down);
        ink = 0.25 + 0.5 * wet() + 0.5 * smoothstep(0.7, 1.1, p.x);
    } else {
        float row = floor((down - thick) / course), fromTop = down - thick - row * course;
        float joint = (hash(vec2(row, level + place.x - uv.x)) - 0.5) * 1.1;
        border = wide - 0.22 + 0.06 * (hash(vec2(row, 3.0)) - 0.5) - abs(p.x);
        ink = 0.35 + 0.45 * hash(vec2(row, step(joint, p.x))) * wet() + 0.9 * smoothstep(0.3, 0.75, p.x + 0.2 * wet())
            + line(fromTop, press) + line(p.x - joint, press) + 1.8 * exp(-2.2 * (down - thick));
    }
    if (border <= 0.0) discard;
    paint(paper, misted(down, ink + 1.6 * smoothstep(0.1, 0.04, border) * press), smoothstep(0.0, 0.04, border));
}
