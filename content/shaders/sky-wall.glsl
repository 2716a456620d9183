#include "sky"
#include "pull"

// A hall instead of a sky: its back wall, and a ceiling in perspective that ends at a heavy beam on posts. The whole ceiling is one dark wash, and
// its details are only a little darker or paler than that.
uniform float ceiling; // height of the ceiling in world units, where it meets the wall
uniform float boarding; // details of the ceiling: 0 for a few rafters, 1 for old boards with holes, 2 for coffers with painted clouds

const float eye = 7.0; // height of the camera above the ground
const float far = 24.0; // distance of the wall from the camera

// Returns how visible details of the ceiling are here, from 0 to 1. Coffers are visible everywhere. p: as in roof(); nearer: 1 at the wall, and more
// the nearer the ceiling is to the camera.
float shown(vec2 p, float nearer) {
    float pressed = smoothstep(0.3, 0.6, noise(p * vec2(0.11, 0.16) + seed) + 0.25 * noise(p * 0.7));
    return (boarding > 1.5 ? mix(0.6, 1.0, pressed) : pressed) * smoothstep(1.75, 1.25, nearer);
}

// Returns how much darker (above 0) or paler (below 0) a rafter and its shadow make the ceiling. p: position on the ceiling, along the wall and away
// from the camera; apart: distance between two rafters; open: set to a value above 0 between them.
float rafters(vec2 p, float apart, float nearer, out float open) {
    float number = floor(p.x / apart) + 0.5, own = hash(vec2(number, seed)), broad = 0.75 + 0.35 * own;
    float aside = p.x - (number + 0.3 * (own - 0.5)) * apart, side = (number < 0.0 ? aside : -aside) - broad;
    float below = pull(vec2(p.y, aside + 7.0 * own), 0.9 - 0.4 * aside / broad);
    open = max(side - 0.5, -side - 2.0 * broad) * nearer;
    return 0.5 * sharp(min(side + 0.05, 0.5 - side) * nearer) - 0.45 * below * sharp((broad - abs(aside)) * nearer);
}

// Returns the ink of a faded cloud that is painted in a coffer: two spirals, and a line below them. q: from -1 to 1.
float scrolls(vec2 q, float own) {
    q.x *= own < 0.5 ? 1.0 : -1.0;
    vec2 large = q - vec2(0.3, 0.05), small = q + vec2(0.32, -0.1);
    float line = abs(length(large) - 0.34 - 0.13 * atan(large.y, -large.x)), other = abs(length(small) - 0.2 - 0.07 * atan(small.y, -small.x));
    line = min(min(line, other), max(abs(q.y + 0.6 - 0.12 * sin(q.x * 3.0)), abs(q.x) - 0.8));
    return sharp(3.0 * (0.03 + 0.1 * noise(q * 1.7 + own * 9.0) - line)) * smoothstep(0.3, 0.5, noise(q * 1.9 + own * 40.0));
}

// Returns how much darker (above 0) or paler (below 0) a coffer makes the ceiling. p, nearer: as in rafters().
float coffers(vec2 p, float nearer) {
    const float wide = 6.0;
    vec2 cell = floor(p / wide), q = fract(p / wide) * 2.0 - 1.0;
    float frame = max(abs(q.x), abs(q.y)) - 0.8, own = hash(cell + seed);
    float shade = sharp(-frame * 3.0) * sharp((max(-q.y, p.x < 0.0 ? q.x : -q.x) - 0.62) * 3.0);
    return 0.45 * shade - 0.4 * sharp(frame * 3.0) - 0.5 * sharp(-frame * 3.0) * scrolls(q / 0.8, own);
}

// Returns 1 where boards have rotted away, and 0 elsewhere. They lie across the rafters, and each has broken off at another point.
float holes(vec2 p) {
    float row = floor(p.y / 1.3), torn = 2.4 * (hash(vec2(row, seed)) - 0.5) + 0.5 * noise(vec2(p.y * 5.0, row));
    float large = 2.9 - 0.45 * abs(row - 13.0) - abs(p.x + torn), small = 2.6 - 1.1 * abs(row - 14.0) - abs(p.x + 17.0 + torn);
    return sharp(max(large, small)) * sharp(1.3 * (0.44 - abs(fract(p.y / 1.3) - 0.5)));
}

// Returns the colour of wood with this much ink.
vec3 timber(float density) { return mix(mix(paper, above, 0.35), ink, 1.0 - exp(-density)); }

// Returns the colour below the ceiling: the wall in the ceiling's shadow, the posts, and the beam on them. x: position along the wall; down: distance
// below the ceiling.
vec3 belowCeiling(vec3 wall, float x, float down) {
    const float between = 44.0, high = 1.3;
    float shadow = 0.3 * exp(-0.25 * down) + 0.45 * pull(vec2(x, 0.6 * down), 1.5 - down / (1.8 + 4.0 * noise(vec2(0.09 * x, seed))));
    vec3 tone = mix(wall, mix(above, ink, 0.35), shadow);
    const float broad = 0.6;
    float aside = mod(x, between) - 0.5 * between, up, arm = broad * bracket(vec2(aside, down - high) / broad, up);
    float post = mix(0.3 + 1.5 * pull(vec2(down, 1.3 * aside + x), 0.8 - 0.7 * aside / broad - 0.01 * down), armed(x, up), sharp(arm));
    tone = mix(tone, timber(post), sharp(max(broad - abs(aside), arm)) * smoothstep(30.0, 2.0, down));
    float beam = 0.4 + 2.0 * pull(vec2(x, 1.3 * down), 0.1 + 1.6 * down / high);
    return mix(tone, timber(beam), sharp(high + 0.2 * (noise(vec2(0.3 * x, seed)) - 0.5) - down));
}

// Returns the colour of the ceiling. p: offset from the height of the camera, measured on the wall; sky: colour that is visible through holes.
vec3 roof(vec2 p, vec3 sky) {
    float nearer = p.y / (ceiling - eye);
    vec2 at = vec2(p.x, far) / nearer;
    float wash = 1.05 + 0.35 * (sway(p * vec2(0.06, 0.2) + seed) - 0.5) + 0.5 * (nearer - 1.0) + 0.12 * hairs(at * vec2(0.2, 2.0));
    float open, form = boarding > 1.5 ? coffers(at, nearer) : rafters(at, 8.0, nearer, open);
    vec3 tone = timber(wash + form * shown(p, nearer));
    return boarding == 1.0 ? mix(tone, sky, holes(at) * sharp(open)) : tone;
}

void main() {
    pixel = fwidth(place.y);
    float up = clamp((place.y - 1.0) / 25.0, 0.0, 1.0), laid = up * (0.55 + 0.4 * up);
    laid += 0.1 * (sway(place * vec2(0.09, 0.13) + seed) - 0.5) + 0.06 * hairs(rotated(place, 0.1) * vec2(0.16, 2.4) + seed);
    vec3 tone = lit(mix(paper, above, clamp(laid * (1.0 + 0.12 * grain()), 0.0, 1.0)));
    vec2 p = place - vec2(disc.w > 0.0 ? disc.x : 0.0, eye) + 0.16 * (vec2(noise(place * 0.4 + seed), noise(place * vec2(0.25, 0.5))) - 0.5);
    float border = clamp((p.y - ceiling + eye) / pixel, 0.0, 1.0);
    tone = belowCeiling(tone, p.x, max(ceiling - eye - p.y, 0.0));
    if (border > 0.0) tone = mix(tone, roof(p, mix(paper, above, 0.15)), border);
    colour = vec4(tone, 1.0);
}
