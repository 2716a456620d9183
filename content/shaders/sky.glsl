// What all skies share: bare paper with a wash from above, and sun or moon. A dark disc hides a sun, which burns round it.
// Each kind has a shader of its own, which hands its clouds to finish().
uniform vec3 above;
uniform vec4 disc;     // x, y, radius, strength
uniform vec3 discTone;
uniform float storm;   // how much ink the clouds have

vec3 air() {
    float height = uv.y;
    float wash = smoothstep(0.1, 1.0, height + 0.35 * (cloud(place * vec2(0.03, 0.07) + seed) - 0.5));
    vec3 tone = mix(paper, above, wash);
    float away = length(place - disc.xy) / disc.z + 0.03 * (cloud(place * 0.6) - 0.5);
    float inside = 1.0 - smoothstep(0.96, 1.0, away);
    float halo = 0.22 * exp(-max(away - 1.0, 0.0) * 2.8);
    vec3 glow = mix(discTone, vec3(1.0, 0.93, 0.80), 0.75);
    tone = mix(tone, glow, 0.5 * disc.w * exp(-away * 0.42));         // light in the mist, far around
    float rim = smoothstep(0.7, 0.97, away) * smoothstep(0.35, 0.7, noise(place * 0.35 + seed));   // where its ink has gathered
    tone = mix(tone, discTone * (1.0 - 0.12 * rim), disc.w * max(inside * (0.86 + 0.2 * cloud(place * 1.3)), halo));
    float hidden = disc.w * smoothstep(0.35, 0.15, discTone.r + discTone.g + discTone.b);
    if (hidden > 0.0) {
        vec2 ray = normalize(place - disc.xy);
        float flare = 0.45 + 1.1 * noise(ray * 3.0 + 7.0) * noise(ray * 9.0 + 3.0), beyond = max(away - 0.985, 0.0);
        float burning = exp(-beyond * 30.0) + flare * exp(-beyond * 4.0);
        tone = mix(tone, vec3(1.0, 0.86, 0.62), min(hidden * burning * (1.0 - inside), 1.0));
    }
    return tone;
}

// clouds: how much of their ink lies here.
void finish(vec3 tone, float clouds) { colour = vec4(mix(tone, ink, storm * clouds), 1.0); }
