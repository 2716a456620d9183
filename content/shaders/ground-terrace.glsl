#include "ground"

// The terrace of a palace: pillars stand back below its cornice, on a plinth. Each is one pull of the brush, and all of it runs out into the mist.
float masonry(vec2 p) {
    const float cornice = 2.5, plinth = 3.3;
    Mark wall = markAt(p.x, 37.0);
    vec2 q = vec2(wall.x, p.y - cornice - 0.08 * noise(vec2(p.x * 0.4, wall.number)));
    float press = 0.7 + 0.6 * noise(vec2(p.x * 0.2, wall.number)), ink = edged(q, 25.0 + 4.0 * wall.third, 0.42 * press, 1.3);
    for (float i = 0.0; i < 3.0; i++) {
        float x = q.x - 2.2 - (6.0 + 2.0 * wall.other) * i;
        ink = max(ink, edged(vec2(q.y, x + 0.1 * noise(vec2(p.y, i))), plinth * (1.0 - 0.15 * i), 0.32 - 0.06 * i, 1.3));
    }
    return max(ink, edged(q - vec2(1.0, plinth), 14.0 + 5.0 * wall.own, 0.3 * press, 1.2));
}

void main() {
    begin(laid);
    finish(masonry(vec2(uv.x, depth)));
}
