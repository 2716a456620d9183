// What the faces of the ground are drawn with: hairs of a broad brush, lines and folds.
const float slant = 0.9; // a floor is seen aslant: one unit towards us is drawn so far to the side

// 0..1: how wet the brush was here.
float wet() { return sway(place * vec2(0.7, 1.6)); }

float pixel; // in units

// 1 inside a border, 0 outside, and nothing between them that is broader than a pixel. inside: in units.
float sharp(float inside) { return clamp(inside / pixel + 0.5, 0.0, 1.0); }

// Upright folds side by side, no two of one width. Distances to its borders, and a number of its own.
struct Fold { float left, right, own; };

Fold foldAt(float x, float width) {
    x /= width;
    float cell = floor(x), border = cell + 0.7 * hash(vec2(cell, seed));
    if (x < border) border = --cell + 0.7 * hash(vec2(cell, seed));
    return Fold((x - border) * width, (cell + 1.0 + 0.7 * hash(vec2(cell + 1.0, seed)) - x) * width, hash(vec2(cell + 13.7, seed)));
}

float border(Fold fold) { return min(fold.left, fold.right); }

// 0..1: how soon each hair of a flat brush runs dry that is pulled along x.
float bristles(vec2 p) {
    return 0.45 * noise(vec2(p.x * 0.1, p.y * 7.0 + seed)) + 0.35 * noise(vec2(p.x * 0.23, p.y * 17.0)) + 0.2 * noise(vec2(p.x * 1.7, p.y * 37.0));
}

// 1 where such a hair still leaves ink. load: 1 wet, 0 dry.
float inked(float load, float hair) { return smoothstep(-0.08, 0.08, load - hair); }

// 1 where a hair still leaves ink, however far it was drawn out: what is dry there is torn, and never blurred.
float leaves(float ink) { return clamp(ink / clamp(1.5 * fwidth(ink), 0.01, 0.4) + 0.5, 0.0, 1.0); }

// What the side of a large brush leaves: closed and black as long as it is full, then grey, then single hairs.
float dragged(float load, float dry) { return 0.3 * leaves(load + 0.24 - dry) + 0.45 * leaves(load + 0.04 - dry) + leaves(load - 0.16 - dry); }

// Ink that the hairs of a flat brush leave, pulled along x: closed and black where it is wet, and where it runs dry, threads of grey with bare
// paper between them. load: 1.5 wet, 0 dry.
float hairs(vec2 p, float load) {
    float left = load - bristles(p);
    return smoothstep(-2.0 * pixel - 0.02, 2.0 * pixel + 0.02, left) * (0.9 + 2.2 * clamp(left, 0.0, 0.8));
}

// Much ink is grey on any paper.
vec3 dulled(vec3 ground, float density) { return mix(ground, vec3(dot(paper, vec3(0.33))), 0.8 * smoothstep(0.4, 1.0, density)); }

// Ink on the given paper. Where it is thick it is black, whatever its tone.
void lay(vec3 ground, float density, float cover) {
    paint(ground, density, cover);
    colour.rgb *= 1.0 - 0.5 * smoothstep(1.2, 2.6, density);
}

// How far to the right of a mark this place lies. There is one every so often along the ground.
float fromMark(float x, float every) {
    float number = floor(x / every);
    return x - (number + 0.05 + 0.2 * hash(vec2(number, seed + every))) * every;
}

// Ink of a line. It swells where the brush is pressed and runs out in a point where it is lifted. away: how far the line is from here.
float joint(float away, float press) {
    float wet = noise(place * vec2(0.8, 1.7)), rough = 0.65 + 0.7 * noise(place * 7.0);
    float thick = 0.3 * pow(max(press - 0.2, 0.0), 1.7) * (0.5 + wet) * rough;
    return sharp(thick - away) * clamp(thick / pixel - 0.2, 0.0, 1.0) * (0.6 + 0.8 * wet);
}
