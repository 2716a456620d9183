// What all skies share: bare paper with a wash from above, and sun or moon. A dark disc hides a sun, which burns round it.
// Each kind has a shader of its own, which hands its washes to finish().
uniform vec3 above;
uniform vec4 disc;     // x, y, radius, strength
uniform vec3 discTone;
uniform float storm;   // how much ink the washes have

vec3 air() {
    float height = uv.y;
    float wash = smoothstep(0.1, 1.0, height + 0.35 * (cloud(place * vec2(0.03, 0.07) + seed) - 0.5));
    // Laid in a few broad washes, the next before the last one had dried.
    float coats = 5.0 * wash + 0.9 * (cloud(place * vec2(0.05, 0.16) + seed + 3.0) - 0.5), coat = floor(coats) + smoothstep(0.25, 0.95, fract(coats));
    vec3 tone = mix(paper, above, clamp(mix(wash, coat / 5.0, 0.6), 0.0, 1.0));
    vec2 from = (place - disc.xy) / disc.z;
    float away = length(from) + 0.02 * (noise(from * 1.1 + seed) - 0.5) + 0.012 * (cloud(place * 2.2) - 0.5);
    float ran = smoothstep(0.45, 0.85, noise(from * 0.9 + seed + 5.0));   // here its border was still wet
    float inside = 1.0 - smoothstep(0.97 - 0.12 * ran, 1.0 + 0.05 * ran, away);
    float halo = 0.22 * exp(-max(away - 1.0, 0.0) * 2.8);
    vec3 glow = mix(discTone, vec3(1.0, 0.93, 0.80), 0.75);
    tone = mix(tone, glow, 0.5 * disc.w * exp(-away * 0.42));         // light in the mist, far around
    float rim = smoothstep(0.7, 0.97, away) * smoothstep(0.35, 0.7, noise(place * 0.35 + seed));   // where its ink has gathered
    tone = mix(tone, discTone * (1.0 - 0.12 * rim), disc.w * max(inside * (0.86 + 0.2 * cloud(place * 1.3)), halo));
    float hidden = disc.w * smoothstep(0.35, 0.15, discTone.r + discTone.g + discTone.b);
    if (hidden > 0.0) {
        vec2 ray = from / max(length(from), 0.001);
        float flare = 0.45 + 1.1 * noise(ray * 3.0 + 7.0) * noise(ray * 9.0 + 3.0), beyond = max(away - 0.985, 0.0);
        float burning = exp(-beyond * 30.0) + flare * exp(-beyond * 4.0);
        tone = mix(tone, vec3(1.0, 0.86, 0.62), min(hidden * burning * (1.0 - inside), 1.0));
    }
    return tone;
}

// One pull of a broad brush across wet paper. Above it has run out, below its hairs left a broken border, and towards its end they let the paper through.
// p: from the middle of the stroke; dry: 0 for a brush that held water to the end.
float pull(vec2 p, vec2 size, float own, float dry) {
    float along = p.x / size.x;
    if (abs(along) >= 1.0) return 0.0;
    p.y += size.y * (0.7 * (noise(vec2(along * 1.3 + own, own)) - 0.5) + 0.2 * along * along);
    float tooth = cloud(rotated(place * vec2(1.0, 2.0), 0.5) * 1.6) - 0.5 + 0.35 * (cloud(rotated(place * vec2(1.0, 1.5), 1.1) * 5.0) - 0.5);   // of the paper
    float up = p.y / size.y, spent = smoothstep(-0.6, 1.0, along + 0.3 * (noise(vec2(p.y * 1.3, own)) - 0.5));
    float hairs = 0.6 * noise(vec2(p.x * 0.05 + own, p.y * 2.6)) + 0.4 * noise(vec2(p.x * 0.11, p.y * 7.0 + own)) + 0.55 * tooth;
    float pool = 0.65 + 0.7 * cloud(vec2(p.x * 0.06, p.y * 0.2) + own);
    float lower = smoothstep(0.0, mix(0.7, 0.3, dry), up + 0.3 * (hairs - 0.5)), upper = smoothstep(1.0, 0.0, up);
    float touches = mix(1.0, smoothstep(0.0, 0.45, hairs + 0.25 - 0.95 * spent), dry);
    return lower * upper * touches * pool * smoothstep(-1.0, -0.45, along) * smoothstep(1.0, mix(0.2, 0.8, dry), along);
}

// washes: how much of their ink lies here. Round sun and moon the paper stays bare.
void finish(vec3 tone, float washes) {
    float bare = disc.w > 0.0 ? smoothstep(1.0, 1.7, length(place - disc.xy) / disc.z) : 1.0;
    colour = vec4(mix(tone, ink, storm * washes * bare), 1.0);
}
