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
    float flow = depth + 0.7 * noise(vec2(place.x * 0.13, seed)) + 0.25 * noise(vec2(place.x * 0.6, depth)) + knots();
    float years = 1.2 * flow + 1.1 * noise(vec2(flow * 1.1, seed)), ring = floor(years); // fat ones and lean ones
    float fibre = noise(vec2(place.x * 0.35, flow * 13.0)), clump = clumps(12.0);
    float press = noise(vec2(place.x * 0.16, ring * 5.0)) * (0.45 + 0.5 * clump);
    float grain = 0.06 + (0.25 + 0.75 * clump) * (0.35 * smoothstep(0.45, 0.85, fibre) + 0.45 * hash(vec2(ring, seed)))
        + 0.9 * joint(0.8 * abs(fract(years) - 0.5), press);
    float edge = 0.75 + 0.7 * cloud(vec2(place.x * 0.5, seed)), scales = strokes(vec2(place.x, place.y), vec2(0.5, 0.08), 0.25, 0.75);
    return depth < edge ? 0.5 + 1.1 * scales + 0.5 * hairs() + 1.2 * joint(edge - depth, 0.7) : grain + 0.9 * exp((edge - depth) * 3.0);
}

void main() {
    begin(torn);
    washed = 0.7;
    finish(timber(), 0.0);
}
