#include "sky"
#include "pull"

// No sky, but a hall: its back wall, and rafters that run away from us to a heavy beam on posts before it.
uniform float ceiling;        // how high it is

const float eye = 7.0;        // how high ours are
const float apart = 3.6;      // from one rafter to the next, at the wall

// Ink of the ceiling. p: from our eyes, as far as they see to the wall.
float roof(vec2 p, float nearer) {
    float number = floor(p.x / apart + 0.5), own = hash(vec2(number, seed)), broad = 0.45 + 0.3 * own;
    float aside = p.x - (number + 0.3 * (own - 0.5)) * apart, inside = (broad - abs(aside)) * nearer;
    float turned = number < 0.0 ? -aside : aside, side = -turned - broad, high = 0.05 * abs(number) + 0.12; // of each we see one side, too
    float bay = hash(vec2(floor(p.x / apart), seed)), wet = 0.3 + 0.9 * smoothstep(0.9, 1.7, nearer) + 0.5 * (bay - 0.5);
    float boards = 0.8 + 0.7 * pull(vec2(12.0 * nearer, 1.4 * p.x + 9.0 * bay), wet); // the brush runs dry towards the wall
    if (own > 0.75 && nearer < 1.15 + fract(own * 31.0) + 0.12 * noise(vec2(p.x * 9.0, own))) return boards; // it is broken
    float below = 0.3 + 0.6 * pull(vec2(9.0 * nearer, aside * nearer + 7.0 * own), 0.3 - 0.6 * turned / broad);
    return mix(mix(boards, 2.4, sharp(min(side + 0.1, high - side) * nearer)), below, sharp(inside));
}

vec3 timber(float density) { return mix(mix(paper, above, 0.35), ink, 1.0 - exp(-density)); }

// The tone below the ceiling, so far down: shadow, which the brush pulled along the wall, the posts in it, and the beam that lies on them.
vec3 carried(vec3 wall, float x, float down) {
    const float between = 6.0 * apart, high = 1.3;
    float shadow = 0.3 * exp(-0.25 * down) + 0.45 * pull(vec2(x, 0.6 * down), 1.5 - down / (1.8 + 4.0 * noise(vec2(0.09 * x, seed))));
    vec3 tone = mix(wall, mix(above, ink, 0.35), shadow);
    float aside = mod(x, between) - 0.5 * between, broad = 0.6 + 1.1 * pow(max(1.0 - 0.4 * (down - high), 0.0), 2.0);
    float post = 1.8 * pull(vec2(down, 1.3 * aside + x), 1.0 - 0.8 * aside / broad - 0.06 * down);
    tone = mix(tone, timber(post), sharp(broad - abs(aside)) * smoothstep(14.0, 3.0, down));
    float beam = 0.4 + 2.0 * pull(vec2(x, 1.3 * down), 0.1 + 1.6 * down / high);
    return mix(tone, timber(beam), sharp(high + 0.2 * (noise(vec2(0.3 * x, seed)) - 0.5) - down));
}

void main() {
    pixel = fwidth(place.y);
    float up = clamp((place.y - 1.0) / 25.0, 0.0, 1.0), laid = up * (0.55 + 0.4 * up);
    laid += 0.1 * (sway(place * vec2(0.09, 0.13) + seed) - 0.5) + 0.06 * hairs(rotated(place, 0.1) * vec2(0.16, 2.4) + seed);
    vec3 tone = lit(mix(paper, above, clamp(laid * (1.0 + 0.12 * grain()), 0.0, 1.0)));
    vec2 p = place - vec2(disc.w > 0.0 ? disc.x : 0.0, eye) + 0.16 * (vec2(noise(place * 0.4 + seed), noise(place * vec2(0.25, 0.5))) - 0.5);
    float nearer = p.y / (ceiling - eye), border = clamp((p.y - ceiling + eye) / pixel, 0.0, 1.0);
    tone = carried(tone, p.x, max(ceiling - eye - p.y, 0.0));
    if (border > 0.0) tone = mix(tone, timber(roof(vec2(p.x / nearer, 0.0), nearer)), border);
    colour = vec4(tone, 1.0);
}
