#include "sky"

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

void main() { finish(air(), storm > 0.0 ? clouds() : 0.0); }
