#include "sky"
#include "pull"

// The roof of a cave: rock hangs from it in three rows, the farthest only as a wash. Where others have their sun it has burst, and what looks at
// that light has hardly an outline.

// Where the middle of a piece hangs, half its size, its own number and its row: 0 is the farthest.
struct Piece { vec2 at, size; float own, row; };

Piece pieceAt(float x, float i) {
    float row = 2.0 - floor(i / 3.0), every = 11.0 + 4.0 * row, number = floor(x / every) + mod(i, 3.0) - 1.0, own = seed + 3.1 * number + 17.0 * row;
    float from = (number + 0.5 + 0.4 * (hash(vec2(own, 1.0)) - 0.5)) * every, off = (from - disc.x) / (0.65 * disc.z + 1.0);
    vec2 size = vec2(every * (0.5 + 0.25 * hash(vec2(own, 2.0))), 9.0);
    float high = pow(hash(vec2(own, 3.0)), 1.5);
    return Piece(vec2(from, size.y + 9.6 + 3.0 * row + 14.0 * high + 16.0 * disc.w * exp(-0.3 * off * off)), size, own, row);
}

void main() {
    pixel = fwidth(place.y);
    float open = 1.0; // from the nearest piece to the farthest, until nothing shines through
    vec3 tone = vec3(0.0);
    for (float i = 0.0; i < 9.0 && open > 0.01; i++) {
        Piece piece;
        do piece = pieceAt(place.x, i); // see strokes()
        while ((abs(place.x - piece.at.x) > 1.2 * piece.size.x || place.y < piece.at.y - 1.2 * piece.size.y) && ++i < 9.0);
        if (i >= 9.0) break;
        vec2 p = place - piece.at;
        float own = piece.own, tip = hash(vec2(own, 4.0)) - 0.5, aside = p.x / piece.size.x - tip;
        aside /= aside < 0.0 ? -1.0 - tip : 1.0 - tip;
        float low = piece.size.y * (0.8 * aside + 9.0 * pow(max(aside - 0.7, 0.0), 2.0) - 1.0) - 1.2;
        low += 2.0 * jagged(p.x * 0.45, own) + 0.5 * jagged(p.x * 1.7, own + 1.0);
        float inside = 0.6 * (p.y - low), body = open * clamp(inside / (piece.row > 0.0 ? pixel : 5.0), 0.0, 1.0);
        if (body <= 0.0) continue;
        vec2 toLight = vec2(disc.x > piece.at.x ? p.x : -p.x, p.y);
        float lit = toLight.x / piece.size.x;
        toLight.x *= 14.0 / (14.0 + max(p.y + piece.size.y, 0.0)); // it falls towards its tip
        float density = hewn(toLight, inside, own, lit) * 0.55 * piece.row;
        float glow = 0.8 * disc.w * exp(-0.25 * abs(piece.at.x - disc.x) / disc.z) * (piece.row > 0.0 ? smoothstep(0.0, 0.02, lit) : 0.5);
        vec3 bare = mix(paper, above, piece.row > 0.0 ? 0.14 + 0.015 * max(p.y, 0.0) : 0.45);
        tone += body * mix(mix(bare, discTone, glow), ink, 1.0 - exp(-0.1 - density));
        open -= body;
    }
    colour = vec4(tone, 1.0 - open);
}
