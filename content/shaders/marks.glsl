// What the faces of the ground are drawn with: pulls of a broad brush, lines and folds, and the rock, blocks and roots that are made of them.
const float slant = 0.9; // what lies on it is seen aslant: so far to the side for one unit towards us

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

// Ink that the hairs of a flat brush leave, pulled along x: closed and black where it is wet, and where it runs dry, threads of grey with bare
// paper between them. load: 1.5 wet, 0 dry.
float hairs(vec2 p, float load) {
    float broad = noise(vec2(p.x * 0.1, p.y * 7.0 + seed)), thin = noise(vec2(p.x * 0.23, p.y * 17.0)), fine = noise(vec2(p.x * 1.7, p.y * 37.0));
    float left = load - 0.45 * broad - 0.35 * thin - 0.2 * fine;
    return smoothstep(-2.0 * pixel - 0.02, 2.0 * pixel + 0.02, left) * (0.9 + 2.2 * clamp(left, 0.0, 0.8));
}

// One pull with the side of the brush: its tip comes first, then it is pressed. It stays sharp along its upper border, and is dry along the lower one
// and towards its end. p: from its beginning, along it and across.
float pulled(vec2 p, float reach, float wide, float load) {
    float across = max(p.y / wide, 0.0), along = p.x / reach;
    if (max(across, along) > 1.0 || along < 0.0) return 0.0;
    float hair = noise(vec2(p.y * 8.0, reach)), from = min(wide, 1.0) * (1.7 * across * across + 0.5 * across * hair);
    float dry = 0.2 * along + load * pow(along, 4.0) + (load - 0.2) * across * across * across;
    return hairs(p, load - dry) * sharp(min(0.4 * (p.x - from), p.y));
}

// Black ink over thin ink, whose hairs close little by little: the edge of something and its shaded side at once.
float edged(vec2 p, float reach, float wide, float load) {
    float closed = smoothstep(0.2, 4.5, p.x + 1.5 * noise(vec2(p.y * 3.0, reach)));
    return max(0.32 * pulled(p, 1.1 * reach, 4.5 * wide, (load - 0.2) * closed), pulled(p, reach, wide, load));
}

// Ink on the given paper. Where it is thick it is black, whatever its tone.
void lay(vec3 ground, float density, float cover) {
    paint(ground, density, cover);
    colour.rgb *= 1.0 - 0.5 * smoothstep(1.2, 2.6, density);
}

// What is drawn every so often along the ground: so far to the right of it this place lies, and numbers of its own.
struct Mark { float x, number, own, other, third; };

Mark markAt(float x, float every) {
    float number = floor(x / every), own = hash(vec2(number, seed + every));
    return Mark(x - (number + 0.05 + 0.2 * own) * every, number, own, fract(own * 13.0), fract(own * 47.0));
}

// A line, so far away, which swells where the brush is pressed and runs out in a point where it is lifted.
float joint(float away, float press) {
    float wet = noise(place * vec2(0.8, 1.7)), thick = 0.3 * pow(max(press - 0.2, 0.0), 1.7) * (0.5 + wet);
    return sharp(thick - away) * clamp(thick / pixel - 0.2, 0.0, 1.0) * (0.6 + 0.8 * wet);
}

// Rock as an axe would cut it: steep broad pulls with the side of the brush beside each other, black along one edge, and dry before the next begins.
float rock(vec2 p) {
    Mark cliff = markAt(p.x, 33.0);
    float ink = 0.0, from = 3.0, steep = 0.95 + 0.25 * cliff.third;
    for (float i = 0.0; i < 4.0; i++) {
        float own = fract(cliff.other * (3.0 + 4.0 * i)), wide = 1.2 + 1.5 * own;
        vec2 q = rotated(vec2(cliff.x - from, p.y + 0.7), steep);
        q.y = wide - q.y + 0.9 * (jagged(q.x * 0.45, cliff.number) - 0.5);
        ink = max(ink, pulled(q, 4.5 + 5.0 * fract(own * 7.0), wide, 1.35 - 0.1 * i));
        from += 0.7 * wide;
    }
    return ink;
}

// Layers, one for each time that something was laid down: long strokes that run out somewhere, thinner the deeper they lie.
float layers(vec2 p, float apart, float wide) {
    float row = floor(p.y / apart);
    Mark layer = markAt(p.x + 17.0 * row, 35.0);
    float press = (0.5 + 0.9 * noise(vec2(p.x * 0.25, row))) / (1.0 + 0.2 * row);
    return row < 0.0 ? 0.0 : edged(vec2(layer.x, p.y - row * apart), 16.0 + 10.0 * layer.other, wide * press, 1.2);
}

// One crack runs down and out of sight. wide: where it begins.
float crack(vec2 p, float wide) {
    Mark split = markAt(p.x, 29.0);
    float x = split.x - 3.0 + 2.4 * (jagged(p.y * 0.55, split.number) - 0.5) + 0.5 * jagged(p.y * 1.7, split.number);
    float reach = 4.5 + 4.0 * split.other, open = 1.1 - p.y / reach;
    return pulled(vec2(p.y + wide, x), reach + wide, wide * open * open * (0.6 + 0.8 * noise(vec2(p.y, split.number))), 1.5);
}

// A root of an old tree runs through the ground like one stroke of a broad brush, and forks. p: along the ground, and down.
float oldRoot(vec2 p) {
    Mark root = markAt(p.x, 31.0);
    float reach = 17.0 + 6.0 * root.third, part = root.x / reach;
    if (part < 0.0 || part > 1.0) return 0.0;
    float thick = (1.5 * pow(1.0 - part, 1.3) + 0.1) * (0.75 + 0.5 * noise(vec2(root.x * 0.45, root.number)));
    float off = p.y + 0.8 - 4.3 * (1.0 - exp(-4.0 * part)) - 0.6 * sin(part * 9.0 + root.own * 20.0) * part;
    float fork = off - 2.4 * smoothstep(0.25, 1.0, part), thin = 0.6 * thick;
    float branch = pulled(vec2(root.x - 0.25 * reach, fork + 0.5 * thin), 0.7 * reach, thin, 1.1);
    return max(pulled(vec2(root.x, off + 0.5 * thick), reach, thick, 1.5), branch);
}
