#include "sunken"

// Men of clay stand in the earth, shoulder to shoulder. It was rammed around them, and has sunk to their chests.
float soldier(float drawn, vec2 p, float own) { // p: from the middle of his face
    float sides = abs(p.x), down = p.y - 1.2 - 0.12 * p.x * p.x - 0.35 * smoothstep(0.5, 1.0, sides), row = 1.3 * down;
    float plates = 0.06 - min(abs(fract(row) - 0.2), abs(fract(p.x + 0.5 * floor(row - 0.2)) - 0.5)); // of his armour
    drawn = over(drawn, min(down, 2.5 - 0.1 * down - sides), 1.0 - 0.7 * down, 1.4, vec2(p.x, p.y)) * (1.0 - 0.5 * sharp(plates) * step(0.6, down));
    if (own < 0.2) return drawn; // nobody knows where his head is
    drawn = over(drawn, min(0.5 - sides, p.y * (1.6 - p.y)), -0.6, 1.4, p);
    drawn = over(drawn, 0.45 - length(p - vec2(0.3, -1.45)), -0.4 - 1.5 * (p.y + 1.4), 1.4, p); // his hair is tied up
    drawn = over(drawn, 1.0 - length(p * vec2(1.2 + 0.15 * p.y, 0.8)), 0.3 - 0.5 * p.y - 1.1 * p.x, 1.5, vec2(p.y, p.x));
    float brow = 0.07 - abs(p.y + 0.15 - 0.2 * sides), beard = min(0.07 - abs(p.y - 0.55 - 0.3 * sides), 0.42 - sides);
    return drawn * (1.0 - 0.7 * sharp(max(min(brow, min(0.65 - sides, sides - 0.12)), beard)));
}

void main() {
    begin(torn);
    Mark row = markAt(below.x, 46.0);
    float drawn = 0.0;
    for (float i = 0.0; i < 7.0; i++) {
        float own = hash(vec2(i, row.number));
        drawn = soldier(drawn, 1.4 * vec2(row.x - 2.0 - 4.4 * i - own, depth - 2.0 - 0.7 * fract(7.0 * own)), own);
    }
    sink(drawn);
}
