// Bare paper with a wash from above, a disc for sun or moon, and clouds when a storm is near. A dark disc hides a sun, which burns round it.
uniform vec3 above;
uniform vec4 disc;     // x, y, radius, strength
uniform vec3 discTone;
uniform float storm;

// Long strokes that wind round each other, as wet ink is drawn over wet paper.
float swirl(vec2 p) {
    vec2 bend = vec2(cloud(p * 0.03 + seed), cloud(p * 0.03 + 40.0 + seed)) - 0.5;
    return noise(p * vec2(0.05, 0.16) + bend * vec2(4.0, 6.0)) * 0.7 + 0.3 * cloud(p * vec2(0.09, 0.3) + bend * 7.0);
}

void main() {
    float height = uv.y;
    float wash = smoothstep(0.1, 1.0, height + 0.35 * (cloud(place * vec2(0.03, 0.07) + seed) - 0.5));
    vec3 tone = mix(paper, above, wash);
    float away = length(place - disc.xy) / disc.z + 0.03 * (cloud(place * 0.6) - 0.5);
    float inside = 1.0 - smoothstep(0.96, 1.0, away);
    float halo = 0.22 * exp(-max(away - 1.0, 0.0) * 2.8);
    vec3 glow = mix(discTone, vec3(1.0, 0.93, 0.80), 0.75);
    tone = mix(tone, glow, 0.5 * disc.w * exp(-away * 0.42));         // light in the mist, far around
    tone = mix(tone, discTone, disc.w * max(inside * (0.86 + 0.2 * cloud(place * 1.3)), halo));
    float hidden = disc.w * smoothstep(0.35, 0.15, discTone.r + discTone.g + discTone.b);
    if (hidden > 0.0) {
        vec2 ray = normalize(place - disc.xy);
        float flare = 0.45 + 1.1 * noise(ray * 3.0 + 7.0) * noise(ray * 9.0 + 3.0), beyond = max(away - 0.985, 0.0);
        float burning = exp(-beyond * 30.0) + flare * exp(-beyond * 4.0);
        tone = mix(tone, vec3(1.0, 0.86, 0.62), min(hidden * burning * (1.0 - inside), 1.0));
    }
    if (storm > 0.0) {
        float mass = swirl(place);
        float body = smoothstep(0.45, 0.75, mass + (height - 0.62) * 0.6);
        float threads = noise(vec2(mass * 26.0, place.x * 0.05)) * 0.6 + 0.4 * noise(vec2(mass * 70.0, place.x * 0.09));
        tone = mix(tone, ink, storm * body * (0.25 + 0.75 * smoothstep(0.25, 0.8, threads)));
    }
    colour = vec4(tone, 1.0);
}
