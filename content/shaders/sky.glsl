// What all skies share: bare paper with a wash from above, and sun or moon. A dark disc hides a sun, which burns round it.
// Each kind has a shader of its own, which hands its washes to finish().
uniform vec3 above;
uniform vec4 disc;     // x, y, radius, strength
uniform vec3 discTone;
uniform float storm;   // how much ink the washes have

const vec3 warm = vec3(1.0, 0.93, 0.80), fire = vec3(1.0, 0.86, 0.62);

// -0.5..0.5: what the hairs of a brush leave along x, and what sinks into the pits of the paper.
float hairs(vec2 p) { return 0.6 * noise(p) + 0.4 * noise(p * vec2(2.2, 2.9) + 5.0) - 0.5; }
float grain() { return 0.5 * (noise(place * 13.0) + noise(place * 7.0)) - 0.5; }

// The wash is laid from above in coats, with a broad flat brush. Here one of them ends: where the last had dried it has a border with pigment along
// it, and its hairs part; where that was still wet they ran into each other.
float coat(vec2 p, float low, float own) {
    if (abs(p.y - low - 3.0) > 10.0) return step(low, p.y); // neither border nor hairs reach that far
    float wet = smoothstep(0.34, 0.62, cloud(rotated(p * vec2(0.05, 0.08), 0.7) + own));
    float up = p.y - low + 9.0 * (cloud(p * vec2(0.035, 0.1) + own) - 0.5), rim = 0.0;
    float near = (1.0 - wet) * smoothstep(3.5, 2.0, abs(up)); // to a dry border
    if (near > 0.0) {
        float spent = smoothstep(0.45, 0.75, noise(p * vec2(0.1, 0.16) + own + 20.0));
        up += near * (1.1 * (cloud(p * vec2(0.3, 0.8) + own) - 0.5) + 2.6 * hairs(p * vec2(0.16, 4.0) + own) * spent);
        rim = near * (1.0 - spent) * exp(-max(up, 0.0) * 3.5);
    }
    return smoothstep(0.0, mix(0.14, 7.0, wet), up + 2.0 * wet) * (1.0 + 0.5 * rim);
}

// Water that fell into the wet wash has driven its pigment away, to a crinkled border that shows here and there.
float bloom(vec2 p, float own) {
    vec2 from = (p - vec2(44.0 * hash(vec2(own, 1.0)) - 22.0, 15.0 + 8.0 * hash(vec2(own, 2.0)))) * vec2(0.6, 1.3);
    float shows = length(from) > 8.5 ? 0.0 : smoothstep(0.4, 0.65, cloud(rotated(p, 0.8) * 0.16 + own));
    if (shows <= 0.0) return 0.0;
    float beyond = length(from) - 2.5 - 2.5 * hash(vec2(own, 3.0)) + 6.0 * (cloud(from * 0.2 + own) - 0.5) + 1.3 * (cloud(from * 0.9 + own) - 0.5);
    float driven = mix(-0.16 * exp(min(beyond, 0.0) * 0.7), 0.14 * exp(-max(beyond, 0.0) * 1.6), smoothstep(-0.15, 0.1, beyond));
    return shows * driven;
}

// How much of them lies here, up to 1.
float coats() {
    const float many = 6.0;
    vec2 p = rotated(place, 0.16 * (hash(vec2(seed, 13.0)) - 0.5));
    float laid = 0.0, all = 0.0;
    for (float i = 0.0; i < many; i++) {
        float part = 0.6 + 0.16 * i;     // those far down are thin: there people fight
        laid += part * coat(p, 3.0 + 3.9 * i, seed + i * 7.3);
        all += part;
    }
    laid /= all;
    float streaks = hairs(p * vec2(0.07, 2.2) + seed) * smoothstep(0.35, 0.7, noise(p * vec2(0.05, 0.12) + seed + 9.0));
    laid *= 1.0 + 0.4 * streaks + 0.14 * grain() + bloom(p, seed + 3.0) + bloom(p, seed + 8.0);
    return clamp(laid, 0.0, 1.0);
}

// Sun and moon are a disc of pigment. What follows counts from its middle (from) and by hand (away), in its radius. deep: 1 for strong pigment,
// which alone shows how it was laid.

// 0..1: where the brush has filled the disc. Its border ran where it was wet, and the hairs part where the stroke ends.
float filled(vec2 from, float away, float deep) {
    float ran = smoothstep(0.45, 0.85, noise(from * 0.9 + seed + 5.0));
    vec2 pulled = rotated(from, seed * 2.4);
    deep *= step(0.85, hash(vec2(seed, 2.0))); // some were laid with a full brush
    float bristles = 0.6 * noise(vec2(pulled.x * 2.5, pulled.y * 32.0 + seed)) + 0.4 * cloud(place * 2.6);
    float spent = smoothstep(0.3, 1.0, pulled.x) * smoothstep(0.5, 1.0, away);
    return (1.0 - smoothstep(0.97 - 0.12 * ran, 1.0 + 0.05 * ran, away)) * (1.0 - 0.8 * deep * smoothstep(-0.12, 0.12, 0.5 * spent - bristles));
}

// It sank to one side while it was wet, dried in two coats there, and has gathered along the rim.
vec3 pigment(vec2 from, float away, float deep, vec3 glow) {
    float sunk = 0.5 - 0.45 * from.y + 0.25 * from.x + 0.9 * (cloud(from * 1.1 + seed) - 0.5) + 0.1 * (cloud(from * 6.0) - 0.5);
    float second = smoothstep(0.0, mix(0.03, 0.5, smoothstep(0.4, 0.65, noise(from * 1.2 + seed))), sunk - 0.55);
    float rim = smoothstep(0.9, 0.985, away) * smoothstep(0.3, 0.6, noise(from * 1.6 + seed));
    float thick = 0.45 * smoothstep(0.0, 1.0, sunk) + 0.25 * second + 0.3 * rim + 0.2 * grain()
        + 0.35 * hairs(rotated(from, seed * 2.4) * vec2(1.2, 13.0) + seed);
    vec3 thin = mix(discTone, glow, 0.13 * deep);
    return mix(thin, discTone * mix(vec3(1.0), discTone, 0.45 * deep), clamp(thick, 0.0, 1.0)) * (1.0 - 0.1 * rim);
}

// What burns round a sun that is hidden.
float flames(vec2 from, float away) {
    vec2 ray = from / max(length(from), 0.001);
    float flare = 0.45 + 1.1 * noise(ray * 3.0 + 7.0) * noise(ray * 9.0 + 3.0), beyond = max(away - 0.985, 0.0);
    return exp(-beyond * 30.0) + flare * exp(-beyond * 4.0);
}

vec3 air() {
    vec3 tone = mix(paper, above, coats()), glow = mix(discTone, warm, 0.75);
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
