#include "ground"

// Hewn stone, as it lies under courts and halls: level courses of large blocks, lost in one wash. A few dark ones were drawn as a whole.
float hewn() {
    vec2 p = place + 0.22 * vec2(noise(place * vec2(0.5, 0.9) + seed), noise(place * vec2(0.45, 0.4)));
    float down = level - coping - 0.4 - p.y, row = floor(down / course), fromTop = down - row * course;
    Fold stone = foldAt(p.x + row * 37.3, 4.2);
    float tone = hash(vec2(stone.own * 91.0, row)), border = min(border(stone), min(fromTop, course - fromTop));
    float press = noise(vec2(p.x * 0.3 + row * 5.0, p.y * 0.6)), cuts = strokes(p, vec2(0.5, 0.045), 0.12, 0.5 * tone * tone);
    if (tone > 0.8 && row < 0.5 && stone.left + stone.right > 3.0) {
        pressed = max(pressed, smoothstep(3.5, 2.0, depth));
        float inside = min(fromTop, stone.right) + 0.06 * noise(place * 2.0) - 0.18; // of the light along its edges
        return washes(0.5, 0.9, inside) + 0.3 * cuts + 1.4 * joint(border, 0.4 + 0.5 * press);
    }
    return wash(0.5) + 0.45 * cuts + 1.4 * joint(border, 0.1 + 0.85 * press);
}

void main() {
    begin(laid);
    finish(hewn());
}
