// What all skies share: bare paper with a wash from above, and sun or moon. A dark disc hides a sun, which burns round it.
// Each kind has a shader of its own, which hands its washes to finish().
uniform vec3 above;
uniform vec4 disc;     // x, y, radius, strength
uniform vec3 discTone;
uniform float storm;   // how much ink the washes have

const vec3 warm = vec3(1.0, 0.93, 0.80), fire = vec3(1.0, 0.86, 0.62);

// Washes from above, few and broad, the next before the last one had dried.
vec3 coats() {
    float wash = smoothstep(0.1, 1.0, uv.y + 0.35 * (cloud(place * vec2(0.03, 0.07) + seed) - 0.5));
    float coats = 5.0 * wash + 0.9 * (cloud(place * vec2(0.05, 0.16) + seed + 3.0) - 0.5), coat = floor(coats) + smoothstep(0.25, 0.95, fract(coats));
    return mix(paper, above, clamp(mix(wash, coat / 5.0, 0.6), 0.0, 1.0));
}

// Sun and moon are a disc of pigment. What follows counts from its middle (from) and by hand (away), in its radius. deep: 1 for strong pigment,
// which alone shows how it was laid.

// 0..1: where the brush has filled the disc. Its border ran where it was wet, and the hairs part where the stroke ends.
float filled(vec2 from, float away, float deep) {
    float ran = smoothstep(0.45, 0.85, noise(from * 0.9 + seed + 5.0));
    vec2 pulled = rotated(from, seed * 2.4);
    deep *= step(0.85, hash(vec2(seed, 2.0))); // some were laid with a full brush
    float hairs = 0.6 * noise(vec2(pulled.x * 2.5, pulled.y * 32.0 + seed)) + 0.4 * cloud(place * 2.6);
    float spent = smoothstep(0.3, 1.0, pulled.x) * smoothstep(0.5, 1.0, away);
    return (1.0 - smoothstep(0.97 - 0.12 * ran, 1.0 + 0.05 * ran, away)) * (1.0 - 0.8 * deep * smoothstep(-0.12, 0.12, 0.5 * spent - hairs));
}

// It has gathered along the rim. A drop of water, small or large, fell into it and drove it away.
vec3 pigment(vec2 from, float away, float deep, vec3 glow) {
    float rim = smoothstep(0.7, 0.97, away) * smoothstep(0.35, 0.7, noise(place * 0.35 + seed));
    float drop = 0.15 + 0.6 * hash(vec2(seed, 9.0)) - length(rotated(from, seed * 2.4) + vec2(0.45, -0.2))
        + 0.7 * (cloud(from * 1.7 + seed * 3.7) - 0.5) + 0.12 * (cloud(from * 7.0) - 0.5);
    float bloom = deep * smoothstep(-0.02, mix(0.06, 0.5, smoothstep(0.35, 0.7, noise(from * 1.3 + seed))), drop);
    float driven = deep * exp(-max(-drop, 0.0) * 9.0) * (1.0 - bloom);
    return mix(discTone * (1.0 - 0.12 * rim) * mix(vec3(1.0), discTone, 0.35 * driven), glow, bloom * (0.14 + 0.16 * smoothstep(0.0, 0.5, drop)));
}

// What burns round a sun that is hidden.
float flames(vec2 from, float away) {
    vec2 ray = from / max(length(from), 0.001);
    float flare = 0.45 + 1.1 * noise(ray * 3.0 + 7.0) * noise(ray * 9.0 + 3.0), beyond = max(away - 0.985, 0.0);
    return exp(-beyond * 30.0) + flare * exp(-beyond * 4.0);
}

vec3 air() {
    vec3 tone = coats(), glow = mix(discTone, warm, 0.75);
    if (disc.w == 0.0) return tone;
    vec2 from = (place - disc.xy) / disc.z;
    float away = length(from) + 0.02 * (noise(from * 1.1 + seed) - 0.5) + 0.012 * (cloud(place * 2.2) - 0.5);
    float dark = smoothstep(0.35, 0.15, discTone.r + discTone.g + discTone.b), deep = dark > 0.0 ? 0.0 : smoothstep(0.85, 0.6, discTone.b);
    float inside = filled(from, away, deep), halo = 0.22 * exp(-max(away - 1.0, 0.0) * 2.8);
    tone = mix(tone, glow, 0.5 * disc.w * exp(-away * 0.42)); // light in the mist, far around
    tone = mix(tone, pigment(from, away, deep, glow), disc.w * max(inside * (0.86 + 0.2 * cloud(place * 1.3)), halo));
    return dark > 0.0 ? mix(tone, fire, min(disc.w * dark * flames(from, away) * (1.0 - inside), 1.0)) : tone;
}

// Which side what lies in the sky comes in from, and 1 or -1 to count from there: never from where sun or moon stands.
float away() { return disc.w > 0.0 ? (disc.x > 0.0 ? 1.0 : -1.0) : hash(vec2(seed, 11.0)) < 0.5 ? 1.0 : -1.0; }

// washes: how much of their ink lies here. Round sun and moon the paper stays bare.
void finish(vec3 tone, float washes) {
    float bare = disc.w > 0.0 ? smoothstep(1.0, 1.7, length(place - disc.xy) / disc.z) : 1.0;
    colour = vec4(mix(tone, ink, storm * washes * bare), 1.0);
}
