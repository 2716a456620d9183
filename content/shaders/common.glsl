// Prepended to every fragment shader: the varyings of a quad, noise functions and brush strokes.
// Materials and C# code set uniforms by name. A uniform that isn't set has the default that is declared here.
in vec2 place; // position of the pixel in world units
in vec2 uv; // texture coordinates, from 0 to 1 and from the upper left corner; shaders that paint scenery get units instead
in vec4 tint; // premultiplied colour by which the texture is multiplied; shaders that paint scenery get other numbers
flat in vec4 fill; // colour that covers the image, as strongly as its alpha says
flat in float page; // layer of the texture array
out vec4 colour; // premultiplied
uniform sampler2DArray picture; // texture of the quad
// Size of a layer of that texture, in the pixels in which it was painted, even if a weak device keeps a smaller version.
uniform vec2 pictureSize = vec2(1);

// Colours of the place: bare paper, ink, and an accent.
uniform vec3 paper = vec3(0.965, 0.94, 0.87), ink = vec3(0.10, 0.10, 0.12), accent = vec3(0.74, 0.10, 0.07);
uniform float seed; // random seed of the scenery

// Like smoothstep, but from may be larger than to. With the built-in function, the result then depends on the driver.
float ramp(float from, float to, float x) {
    float part = clamp((x - from) / (to - from), 0.0, 1.0);
    return part * part * (3.0 - 2.0 * part);
}
#define smoothstep ramp

#ifdef IN_WINDOW
uniform vec4 window; // x, y: lower and upper edge of the clipped area; z: distance over which it fades out there; in world units
// Opacity by the clipped area, from 0 to 1.
float seen() { return smoothstep(0.0, window.z, min(place.y - window.x, window.y - place.y)); }
#else
float seen() { return 1.0; }
#endif

// Paper texture of the whole screen. rgb: factor for all colours; a: noise for dithering.
uniform sampler2DArray sheet;
uniform vec4 screen; // position and size of the frame within the window, in pixels

const float lightest = 1.1; // brightness of the palest fibres, relative to bare paper

// Returns how strongly a vignette darkens the frame here, from 0 in the middle to 1 in the corners.
float cornerOf(vec2 uv) {
    vec2 away = (uv - 0.5) * vec2(1.7, 1.5);
    return smoothstep(0.2, 1.44, dot(away, away));
}

// Returns the factor by which the paper texture changes colours at this pixel.
vec3 sheetHere() {
    vec2 pixel = gl_FragCoord.xy - screen.xy;
    return texelFetch(sheet, ivec3(pixel.x, screen.w - pixel.y, 0), 0).rgb;
}

// Returns a random number from 0 to 1, always the same one for the same p.
float hash(vec2 p) {
    p = fract(p * vec2(0.1031, 0.1030) + 0.5);
    p += dot(p, p.yx + 33.33);
    return fract((p.x + p.y) * p.x * 7.13);
}

// Returns smooth noise from 0 to 1, which is random at integer coordinates.
float noise(vec2 p) {
    vec2 i = floor(p), f = fract(p);
    f = f * f * (3.0 - 2.0 * f);
    return mix(mix(hash(i), hash(i + vec2(1, 0)), f.x), mix(hash(i + vec2(0, 1)), hash(i + 1.0), f.x), f.y);
}

// The same in one dimension, in half the time. Each row has other noise.
float noise(float x, float row) {
    float i = floor(x), f = fract(x);
    return mix(hash(vec2(i, row)), hash(vec2(i + 1.0, row)), f * f * (3.0 - 2.0 * f));
}

// Returns fractal noise of four octaves, from 0 to 1.
float cloud(vec2 p) {
    float sum = 0.0, part = 0.5;
    for (int i = 0; i < 4; i++) {
        sum += part * noise(p);
        part *= 0.5;
        p = mat2(1.6, 1.2, -1.2, 1.6) * p + 7.3;
    }
    return sum / 0.9375;
}

// Returns fractal noise of only two octaves, from 0 to 1, in half the time. Enough where fine details aren't visible.
float sway(vec2 p) { return 0.62 * noise(p) + 0.38 * noise(mat2(1.6, 1.2, -1.2, 1.6) * p + 7.3); }

// Returns noise from 0 to 1 made of straight lines, with a corner at each integer x, as for broken rock. own: a seed.
float jagged(float x, float own) { return mix(hash(vec2(floor(x), own)), hash(vec2(floor(x) + 1.0, own)), fract(x)); }

// Rotates a vector clockwise. turn: angle in radians.
vec2 rotated(vec2 p, float turn) { return vec2(p.x * cos(turn) + p.y * sin(turn), p.y * cos(turn) - p.x * sin(turn)); }

// Returns the darkness of random brush strokes, from 0 to 1. Each is wet at its beginning and torn at its end.
// size: half the length and half the width of a stroke; turn: its angle in radians; amount: density of the strokes, from 0 to 1.
float strokes(vec2 p, vec2 size, float turn, float amount) {
    vec2 grid = size * vec2(1.5, 3.2), q = rotated(p, turn);
    vec2 cell = floor(q / grid);
    float dark = 0.0, beside = fract(q.x / grid.x) < 0.5 ? -1.0 : 1.0; // strokes end before the middle of the next cell
    for (int i = 0; i < 6; i++) {
        vec2 c;
        float chance;
        do { // skips empty cells first, because software renderers execute the rest for all pixels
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

// Writes the colour of the pixel: ink on a background. density: 0 for no ink, black from about 3; cover: opacity of both.
void paint(vec3 ground, float density, float cover) {
    colour = vec4(mix(ground, ink, 1.0 - exp(-max(density, 0.0))) * cover, cover);
}
