// Stands before every other shader: what a quad carries, noises and strokes of a brush.
// Every uniform can be set by its name, from a material or in play; what is not set keeps the value written here.
in vec2 place; // in world units
in vec2 uv;    // in the texture, from its upper left corner
in vec4 tint;  // premultiplied; for shaders that paint scenery any four numbers
flat in vec4 fill;
flat in float page;
out vec4 colour;        // premultiplied
uniform sampler2DArray picture;
uniform vec2 pictureSize = vec2(1); // of a whole page, in the pixels it was painted with: weak machines keep fewer

uniform vec3 paper = vec3(0.965, 0.94, 0.87), ink = vec3(0.10, 0.10, 0.12), accent = vec3(0.74, 0.10, 0.07);
uniform float seed;

// Borders may fall as well as rise: what the language's own does then is left to each driver.
float ramp(float from, float to, float x) {
    float part = clamp((x - from) / (to - from), 0.0, 1.0);
    return part * part * (3.0 - 2.0 * part);
}
#define smoothstep ramp

#ifdef IN_WINDOW
uniform vec4 window; // the lower and the upper border of what can be seen, and how softly it ends there
float seen() { return smoothstep(0.0, window.z, min(place.y - window.x, window.y - place.y)); }
#else
float seen() { return 1.0; }
#endif

// The sheet that the screen shows everything on: the tone it gives to what lies there, and a fine grain.
uniform sampler2DArray sheet;
uniform vec4 screen; // its place in the window and its size, in pixels

const float lightest = 1.1; // of the fibres

// From 0 to 1: how near the corners of a picture are that darkens towards them.
float cornerOf(vec2 uv) {
    vec2 away = (uv - 0.5) * vec2(1.7, 1.5);
    return smoothstep(0.2, 1.44, dot(away, away));
}

vec3 sheetHere() {
    vec2 pixel = gl_FragCoord.xy - screen.xy;
    return texelFetch(sheet, ivec3(pixel.x, screen.w - pixel.y, 0), 0).rgb;
}

float hash(vec2 p) {
    p = fract(p * vec2(0.1031, 0.1030) + 0.5);
    p += dot(p, p.yx + 33.33);
    return fract((p.x + p.y) * p.x * 7.13);
}

float noise(vec2 p) {
    vec2 i = floor(p), f = fract(p);
    f = f * f * (3.0 - 2.0 * f);
    return mix(mix(hash(i), hash(i + vec2(1, 0)), f.x), mix(hash(i + vec2(0, 1)), hash(i + 1.0), f.x), f.y);
}

// The same along one row of it, in half the time.
float noise(float x, float row) {
    float i = floor(x), f = fract(x);
    return mix(hash(vec2(i, row)), hash(vec2(i + 1.0, row)), f * f * (3.0 - 2.0 * f));
}

float cloud(vec2 p) {
    float sum = 0.0, part = 0.5;
    for (int i = 0; i < 4; i++) {
        sum += part * noise(p);
        part *= 0.5;
        p = mat2(1.6, 1.2, -1.2, 1.6) * p + 7.3;
    }
    return sum / 0.9375;
}

// Two octaves of it, in half the time, where nobody looks for more.
float sway(vec2 p) { return 0.62 * noise(p) + 0.38 * noise(mat2(1.6, 1.2, -1.2, 1.6) * p + 7.3); }

// Rock breaks in straight pieces, large ones and small ones.
float jagged(float x, float own) { return mix(hash(vec2(floor(x), own)), hash(vec2(floor(x) + 1.0, own)), fract(x)); }

vec2 rotated(vec2 p, float turn) { return vec2(p.x * cos(turn) + p.y * sin(turn), p.y * cos(turn) - p.x * sin(turn)); }

// Single strokes of a brush, strewn over the plane: wet where they begin, torn where they end.
// size: half length and half width of a stroke; amount: how many places have one.
float strokes(vec2 p, vec2 size, float turn, float amount) {
    vec2 grid = size * vec2(1.5, 3.2), q = rotated(p, turn);
    vec2 cell = floor(q / grid);
    float dark = 0.0, beside = fract(q.x / grid.x) < 0.5 ? -1.0 : 1.0; // no stroke reaches beyond the middle of the next cell
    for (int i = 0; i < 6; i++) {
        vec2 c;
        float chance;
        do { // empty places are passed over before the work begins: processors do it for all, whether it is needed or not
            c = cell + vec2(beside * float(i % 2), i / 2 - 1);
            chance = hash(c + seed);
        } while (chance > amount && ++i < 6);
        if (i >= 6) break;
        float other = hash(c + 31.7);
        vec2 middle = (c + 0.5 + 0.45 * vec2(other - 0.5, hash(c + 8.3) - 0.5)) * grid;
        vec2 away = rotated(q - middle, 0.5 * (other - 0.5)) / (size * (0.55 + 0.6 * hash(c + 5.9)));
        away.y += 0.35 * away.x * away.x * (chance / amount - 0.5);
        float width = sqrt(max(1.0 - away.x * away.x, 0.0)) * (0.75 - 0.25 * away.x);
        float body = smoothstep(width, width * 0.55 - 0.05, abs(away.y)) * step(abs(away.x), 1.0);
        float threads = noise(vec2(away.y * 4.5 + chance * 90.0, away.x * 1.2 + other * 50.0));
        float touches = smoothstep(0.0, 0.25, threads - 0.55 * smoothstep(-0.4, 1.0, away.x));
        dark = max(dark, body * touches * (0.55 + 0.45 * other));
    }
    return dark;
}

// Ink of this density on the given paper; cover hides what is behind.
void paint(vec3 ground, float density, float cover) {
    colour = vec4(mix(ground, ink, 1.0 - exp(-max(density, 0.0))) * cover, cover);
}
