#include "ground"

// Hewn stone, as it lies under courts and halls: level courses, of which the brush draws only every other joint.
float hewn() {
    float clump = smoothstep(0.3, 0.62, noise(vec2(place.x * 0.085 + seed, 6.0))), threads = noise(vec2(place.x * 0.7, place.y * 16.0));
    vec2 p = place + 0.3 * vec2(noise(place * vec2(0.5, 0.9) + seed), noise(place * vec2(0.45, 0.4)));
    float down = level - coping - 0.4 - p.y, row = floor(down / course), fromTop = down - row * course;
    Fold stone = foldAt(p.x + row * 37.3, 3.6);
    // no edge where no joint is drawn
    float tone = hash(vec2(stone.own * 91.0, row)), hue = tone * tone * (0.25 + 0.75 * clump) * smoothstep(0.0, 0.7, border(stone) + 0.8 * clump);
    float across = stone.left / (stone.left + stone.right), corner = across * 0.5 + 0.5 * fromTop / course;
    float wash = 0.05 + 0.75 * hue * smoothstep(0.15, 1.0, corner + 0.5 * (threads - 0.5));
    float lines = 1.3 * joint(min(fromTop, course - fromTop), noise(vec2(p.x * 0.3 + row * 5.0, row)) * (0.45 + 0.75 * clump))
        + 1.3 * joint(min(stone.left, stone.right), (0.35 + 0.65 * noise(vec2(p.y * 0.9, stone.own * 60.0))) * (0.45 + 0.65 * clump));
    float cuts = strokes(p, vec2(0.55, 0.05), 0.12, 0.05 + 0.6 * hue);
    float stains = strokes(p + 60.0, vec2(1.3, 0.13), 1.55, 0.45 * clump) * exp(-0.45 * depth);
    return wash + lines + 0.9 * cuts * (0.3 + hue) + 0.5 * stains;
}

void main() {
    begin(laid);
    washed = 0.8;
    finish(hewn(), 0.0);
}
