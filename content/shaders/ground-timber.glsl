#include "ground"

// A tree so thick that a house stands in it: bark along the line, and below it grain that flows round its knots.
float knots() {
    const vec2 grid = vec2(9.5, 3.6);
    vec2 bed = vec2(place.x, place.y) / grid;
    bed.x += 0.43 * floor(bed.y);
    vec2 cell = floor(bed);
    float own = hash(cell + seed);
    vec2 away = (fract(bed) - 0.5 - 0.3 * (vec2(own, hash(cell + 6.0)) - 0.5)) * grid * vec2(0.5, 1.0);
    float near = max(1.0 - dot(away, away) / 1.5, 0.0); // nothing is left of it at the border of its cell
    return own < 0.3 ? 0.0 : (0.9 + 1.3 * own) * near * near;
}

float timber() {
    float knot = knots(), flow = depth + 0.8 * noise(vec2(place.x * 0.13, seed)) + 0.2 * noise(vec2(place.x * 0.6, depth)) + knot;
    float years = 1.15 * flow + 1.0 * noise(vec2(flow * 1.1, seed)), ring = floor(years), part = fract(years); // fat ones and lean ones
    float press = noise(vec2(place.x * 0.16, ring * 5.0)), edge = 0.75 + 0.7 * cloud(vec2(place.x * 0.5, seed));
    if (depth < edge) return wash(0.9) + 0.6 * strokes(place, vec2(1.1, 0.07), 0.1, 0.6 * clumps(7.0)) + 1.2 * joint(edge - depth, 0.8);
    float late = min(part - 0.45 - 0.4 * press, 1.0 - part), tone = 0.12 + 0.3 * hash(vec2(ring, seed)); // wood that grew in autumn is darker
    float wood = washes(tone, tone + 0.33, 0.8 * late) + joint(0.8 * min(part, 1.0 - part), 0.35 + 0.5 * press);
    return mix(wood, 2.0, sharp(edge - depth));
}

void main() {
    begin(torn);
    finish(timber());
}
