// Brush strokes and patterns with which the ground is painted.
// The floor is seen at an angle: a line that leads towards the camera runs this many units to the left for each unit down.
const float slant = 0.9;

// Returns how wet the brush was at this pixel, from 0 to 1.
float wet() { return sway(place * vec2(0.7, 1.6)); }

float pixel; // size of a pixel in world units; begin() or main has to set it

// Returns 1 inside of an edge and 0 outside. The edge is one pixel wide. inside: distance from it in world units, negative outside.
float sharp(float inside) { return clamp(inside / pixel + 0.5, 0.0, 1.0); }

// An axis can be divided into folds of different widths, such as boards or stones. left, right: distances from both edges of a fold; own: a random
// number from 0 to 1 for each.
struct Fold { float left, right, own; };

// Returns the fold at x. width: their average width.
Fold foldAt(float x, float width) {
    x /= width;
    float cell = floor(x), border = cell + 0.7 * hash(vec2(cell, seed));
    if (x < border) border = --cell + 0.7 * hash(vec2(cell, seed));
    return Fold((x - border) * width, (cell + 1.0 + 0.7 * hash(vec2(cell + 1.0, seed)) - x) * width, hash(vec2(cell + 13.7, seed)));
}

// Returns the distance from the nearer edge.
float border(Fold fold) { return min(fold.left, fold.right); }

// Returns how early the bristle at p runs dry, from 0 to 1, in a stroke along the x axis.
float bristles(vec2 p) {
    return 0.45 * noise(vec2(p.x * 0.1, p.y * 7.0 + seed)) + 0.35 * noise(vec2(p.x * 0.23, p.y * 17.0)) + 0.2 * noise(vec2(p.x * 1.7, p.y * 37.0));
}

// Returns 1 where a bristle still leaves ink, and 0 where it is dry. load: from 1 (wet) to 0 (dry); hair: result of bristles().
float inked(float load, float hair) { return smoothstep(-0.08, 0.08, load - hair); }

// Returns 1 where ink is above 0, and 0 below. The edge is about a pixel wide, so that dry strokes look torn and never blurred.
float leaves(float ink) { return clamp(ink / clamp(1.5 * fwidth(ink), 0.01, 0.4) + 0.5, 0.0, 1.0); }

// Returns the ink of a large brush, up to 1.75: solid and black while it is full, then grey, then single bristles. load: wetness of the brush; dry:
// result of bristles().
float dragged(float load, float dry) { return 0.3 * leaves(load + 0.24 - dry) + 0.45 * leaves(load + 0.04 - dry) + leaves(load - 0.16 - dry); }

// Returns the ink of a flat brush in a stroke along the x axis: solid and black where it is wet, grey threads with bare paper between them where it
// runs dry. load: from 1.5 (wet) to 0 (dry).
float hairs(vec2 p, float load) {
    float left = load - bristles(p);
    return smoothstep(-2.0 * pixel - 0.02, 2.0 * pixel + 0.02, left) * (0.9 + 2.2 * clamp(left, 0.0, 0.8));
}

// Returns the background for ink of this density: the more ink, the greyer, whatever the colour of the paper.
vec3 dulled(vec3 ground, float density) { return mix(ground, vec3(dot(paper, vec3(0.33))), 0.8 * smoothstep(0.4, 1.0, density)); }

// Like `paint`, but thick ink is black, whatever its colour.
void lay(vec3 ground, float density, float cover) {
    paint(ground, density, cover);
    colour.rgb *= 1.0 - 0.5 * smoothstep(1.2, 2.6, density);
}

// Returns how far x is to the right of a mark, negative to its left. Each section of this length has one mark, at a random position.
float fromMark(float x, float every) {
    float number = floor(x / every);
    return x - (number + 0.05 + 0.2 * hash(vec2(number, seed + every))) * every;
}

// Returns the ink of a line, which is thicker where the brush is pressed. away: distance from the line in world units; press: pressure from 0 to 1.
// Below 0.2 there is no line.
float joint(float away, float press) {
    float wet = noise(place * vec2(0.8, 1.7)), rough = 0.65 + 0.7 * noise(place * 7.0);
    float thick = 0.3 * pow(max(press - 0.2, 0.0), 1.7) * (0.5 + wet) * rough;
    return sharp(thick - away) * clamp(thick / pixel - 0.2, 0.0, 1.0) * (0.6 + 0.8 * wet);
}
