// What the shaders of all skies share: brush strokes, the light of the sun or moon, and the side on which clouds come in.
uniform vec3 above; // colour of the paper in the upper part of the view
uniform vec4 disc; // sun or moon. x, y: position; z: radius, in world units; w: strength, from 0 to 1
uniform vec3 discTone; // colour of the sun or moon
uniform float storm; // how much ink the clouds have, from 0 to 1

const vec3 warm = vec3(1.0, 0.93, 0.80);

// On devices without a graphics card, a software renderer executes every branch for all pixels, and loops at least once. So everything that is done
// here under a condition costs time for the whole sky.

// Returns noise from -0.5 to 0.5, which looks like bristles if p is stretched.
float hairs(vec2 p) { return 0.6 * noise(p) + 0.4 * noise(p * vec2(2.2, 2.9) + 5.0) - 0.5; }
// Returns the grain of the paper, from -0.5 to 0.5.
float grain() { return 0.5 * (noise(place * 13.0) + noise(place * 7.0)) - 0.5; }

// Returns the position of this pixel in a system whose x axis runs along the brush strokes. Their angle depends on the seed.
vec2 alongPulls() {
    vec2 p = rotated(place, 0.2 * (hash(vec2(seed, 13.0)) - 0.5));
    return vec2(p.x, p.y + 3.0 * noise(vec2(p.x * 0.05 + seed, 3.0)) + 0.009 * (hash(vec2(seed, 17.0)) - 0.5) * p.x * p.x);
}

// Returns rows of long, dry brush strokes, from 0 to 1. p: x in lengths of a stroke, y in rows.
float pulls(vec2 p) {
    float row = floor(p.y), next = row + 1.0, over = smoothstep(0.3, 0.7, fract(p.y));
    return mix(noise(p.x + 9.0 * hash(vec2(row, 5.0)), row), noise(p.x + 9.0 * hash(vec2(next, 5.0)), next), over);
}

// Returns several layers of such strokes, from broad ones to single bristles, from -0.5 to 0.5.
float streaks(vec2 p) {
    return 0.5 * pulls(p * vec2(0.045, 2.1)) + 0.33 * pulls(p * vec2(0.07, 5.3) + 40.0) + 0.17 * noise(p * vec2(0.25, 14.0)) - 0.5;
}

// Returns how much ink a brush has left, from 0 to 1. full: above 0 where it was wet, below 0 where it was dry; in between, single bristles and the
// grain of the paper are visible. hair: noise of the bristles, from -0.5 to 0.5.
float touched(float full, float hair) {
    return smoothstep(0.0, 0.35, full + 2.0 * hair + 0.1 * grain());
}

// Part of a stroke after which the brush lies fully on the paper. Strokes that come in from outside of the view begin here.
const float begun = 0.06;

// Returns the ink of one stroke. along: from 0 at its beginning to 1, where the brush has run dry; across: from -1 to 1 between its edges; own: a
// seed.
float stroke(float along, float across, float own) {
    if (along < 0.0 || along > 1.0 || abs(across) > 1.3) return 0.0;
    float hair = 0.45 * noise(vec2(along * 3.0 + own, across * 4.0)) + 0.3 * noise(vec2(along * 7.0, across * 15.0 + own))
        + 0.25 * noise(vec2(along * 16.0, across * 34.0)) - 0.5;
    return touched(1.4 * (1.0 - abs(across)) - 2.4 * along * along - 2.0 * smoothstep(begun, 0.0, along), hair) * (0.75 + 0.6 * hair);
}

// Returns 1 if clouds come in from the left, and -1 if they come in from the right: always the side without the sun or moon.
float away() { return disc.w > 0.0 ? (disc.x > 0.0 ? 1.0 : -1.0) : hash(vec2(seed, 11.0)) < 0.5 ? 1.0 : -1.0; }

// Adds the light of the sun or moon in the mist to a colour: a weak glow far around it, and a stronger one close to it.
vec3 lit(vec3 tone) {
    float away = length(place - disc.xy) / disc.z;
    tone = mix(tone, mix(discTone, warm, 0.75), 0.5 * disc.w * exp(-away * 0.42));
    return mix(tone, discTone, 0.2 * disc.w * exp(-max(away - 1.0, 0.0) * 2.8));
}

// Writes the colour of clouds. washes: their density, from 0 to 1. The sun or moon isn't covered.
void lay(vec3 tone, float washes) {
    float amount = storm * washes * (disc.w > 0.0 ? smoothstep(0.98, 1.03, length(place - disc.xy) / disc.z) : 1.0);
    colour = vec4(tone * amount, amount);
}
