// Bare paper with a wash from above, sun or moon, and clouds. A dark disc hides a sun, which burns round it.
uniform vec3 above;
uniform vec4 disc;     // x, y, radius, strength
uniform vec3 discTone;
uniform float storm;   // how much ink the clouds have

// A cloud is wet ink that ran on paper: upwards it has dissolved, below it dried and tore. Its ink, and how near its dry border is.
vec2 ran(vec2 p, vec2 size, float own) {
    vec2 bend = vec2(cloud(p * 0.06 + own), cloud(p * vec2(0.045, 0.1) + own + 30.0)) - 0.5;
    float along = p.x / size.x + 0.2 * bend.x, belly = 1.0 - along * along;
    if (belly <= 0.0) return vec2(0.0);
    p += bend * vec2(0.4 * size.x, 1.7 * size.y);
    float swell = p.x / size.y * 0.42 + own, round = sqrt(max(1.0 - pow(2.0 * fract(swell) - 1.0, 2.0), 0.0)) * (0.3 + 0.7 * hash(vec2(floor(swell), own)));
    round *= exp(-max(p.y / size.y + 0.9, 0.0) * 2.2);
    float torn = 0.5 * (cloud(p * vec2(0.9, 1.4) + own) - 0.5) + 0.14 * noise(p * vec2(3.0, 9.0));
    float up = p.y + size.y * sqrt(belly) * (0.35 + 0.35 * noise(vec2(p.x * 0.16, own)) + 0.4 * round) + torn;
    float wet = smoothstep(0.5, 0.8, noise(vec2(p.x * 0.13, own + 8.0)));      // here it hasn't dried below either
    float reach = size.y * belly * (0.6 + noise(vec2(p.x * 0.16 + p.y * 0.12 + own, p.y * 0.1)));
    float hairs = noise(vec2(p.x * 0.35, up * 7.0 + own)), dry = smoothstep(-0.2, 1.0, along * sign(own - 45.0));
    float rest = exp(-max(up, 0.0) / (reach + 0.1)) * smoothstep(0.0, 0.3, belly), edge = smoothstep(0.0, 0.1 + 0.9 * wet, up);
    float strength = edge * rest * smoothstep(0.0, 0.2, hairs + 0.25 - 0.75 * dry * exp(-max(up, 0.0) * 0.8));
    return vec2(strength, strength * exp(-max(up, 0.0) * 2.0) * (1.0 - wet));
}

// One large bank from a corner, a smaller one across from it, now high, now low, and a streak before the disc.
float clouds() {
    float own = seed + disc.x * 0.7, side = hash(vec2(own, 4.0)) < 0.5 ? -1.0 : 1.0, chance = hash(vec2(own, 9.0)), other = hash(vec2(own, 2.0));
    vec2 large = rotated(place - vec2(side * (10.0 + 9.0 * chance), 23.5 - 3.5 * other), side * (0.2 * chance - 0.06));
    vec2 small = rotated(place - vec2(-side * (24.0 - 9.0 * other), 21.0 - 8.0 * chance), -side * 0.1 * other);
    vec2 found = max(ran(large, vec2(19.0 + 7.0 * other, 3.2 + 2.6 * chance), 10.0 + own), ran(small, vec2(8.0 + 7.0 * other, 1.3 + 1.6 * other), 50.0 + own));
    if (disc.w > 0.0) found = max(found, ran(place - disc.xy - vec2(side * 0.9, 0.9 * chance - 0.7) * disc.z, vec2(1.9 + other, 0.45) * disc.z, 30.0 + own));
    return 0.75 * found.x + 0.25 * found.y;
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
    float rim = smoothstep(0.7, 0.97, away) * smoothstep(0.35, 0.7, noise(place * 0.35 + seed));   // where its ink has gathered
    tone = mix(tone, discTone * (1.0 - 0.12 * rim), disc.w * max(inside * (0.86 + 0.2 * cloud(place * 1.3)), halo));
    float hidden = disc.w * smoothstep(0.35, 0.15, discTone.r + discTone.g + discTone.b);
    if (hidden > 0.0) {
        vec2 ray = normalize(place - disc.xy);
        float flare = 0.45 + 1.1 * noise(ray * 3.0 + 7.0) * noise(ray * 9.0 + 3.0), beyond = max(away - 0.985, 0.0);
        float burning = exp(-beyond * 30.0) + flare * exp(-beyond * 4.0);
        tone = mix(tone, vec3(1.0, 0.86, 0.62), min(hidden * burning * (1.0 - inside), 1.0));
    }
    if (storm > 0.0) tone = mix(tone, ink, storm * clouds());
    colour = vec4(tone, 1.0);
}
