#include "ground"

// A court lies on a black wall, and a dragon is carved into that.
const float neck = 34.0; // so far from the tip of its tail

// So far below the floor its body lies, each with waves of its own.
float spine(float x, float own) {
    float part = clamp(x / neck, 0.0, 1.0);
    return 2.2 - (0.4 + 1.1 * part) * smoothstep(1.0, 0.8, part) * sin((0.37 + 0.08 * own) * x + 1.5 * part);
}

// How far within something a place is that leads from here to there, and grows thinner or broader on the way.
float taper(vec2 p, vec2 from, vec2 to, float broad, float thin) {
    float part = clamp(dot(p - from, to - from) / dot(to - from, to - from), 0.0, 1.0);
    return mix(broad, thin, part) - length(p - mix(from, to, part));
}

// p: before the neck.
float head(vec2 p) {
    float skull = max(taper(p, vec2(-0.3, -0.2), vec2(2.1, -0.5), 0.95, 0.75), taper(p, vec2(1.9, -0.3), vec2(4.7, 0.1), 0.72, 0.36));
    float jaw = max(taper(p, vec2(0.2, 0.6), vec2(2.9, 1.5), 0.6, 0.3), taper(p, vec2(2.9, 1.5), vec2(3.9, 1.25), 0.3, 0.06));
    float teeth = max(taper(p, vec2(4.3, 0.3), vec2(4.35, 0.85), 0.15, 0.0), max(taper(p, vec2(3.4, 0.4), vec2(3.4, 0.85), 0.13, 0.0),
        taper(p, vec2(3.1, 1.4), vec2(3.15, 0.95), 0.13, 0.0)));
    float nose = taper(p, vec2(4.5, -0.1), vec2(4.8, -0.45), 0.3, 0.14), brow = taper(p, vec2(2.6, -0.95), vec2(0.7, -1.5), 0.22, 0.03);
    float horn = max(taper(p, vec2(0.4, -0.9), vec2(-3.2, -1.7), 0.3, 0.03), taper(p, vec2(-0.9, -1.2), vec2(-2.4, -2.1), 0.17, 0.02));
    float mane = max(taper(p, vec2(0.2, 0.6), vec2(-2.7, 1.5), 0.42, 0.02), taper(p, vec2(0.7, 0.9), vec2(-1.5, 2.3), 0.36, 0.02));
    float whisker = max(taper(p, vec2(4.7, 0.2), vec2(5.9, 0.7), 0.12, 0.08), taper(p, vec2(5.9, 0.7), vec2(6.3, 1.9), 0.08, 0.01));
    float eye = 0.2 - length(rotated(p - vec2(1.9, -0.55), 0.4) * vec2(0.42, 1.5)), lit = 0.09 - length(p - vec2(2.05, -0.52));
    return max(min(max(max(max(skull, jaw), max(teeth, nose)), max(max(brow, horn), max(mane, whisker))), -eye), lit);
}

// One pull of a loaded brush, and fins that were flicked out of it. p: from the tip of its tail, and below the floor.
float dragon(vec2 p, float own) {
    float part = clamp(p.x / neck, 0.0, 1.0), slope = (spine(p.x + 0.2, own) - spine(p.x - 0.2, own)) / 0.4;
    float away = (p.y - spine(p.x, own)) / sqrt(1.0 + slope * slope), pressed = noise(vec2(p.x * 0.21, own * 30.0));
    float thick = 1.15 * pow(part, 0.8) * (1.0 - 0.35 * part * part) * (0.65 + 0.6 * pressed);
    Fold fin = foldAt(p.x - 1.2 * (away + thick), 1.5); // they lean back
    float high = (0.5 + 1.3 * fin.own * fin.own) * part, up = -(away + 0.8 * thick) / max(high, 0.01);
    float fins = part > 0.1 && part < 0.95 && fin.own > 0.15 && up > 0.0 ? 0.3 * (1.0 - up) - abs(fin.left - 0.5) : -1.0;
    float inside = max(max(min(thick - abs(away), min(p.x, neck + 0.5 - p.x)), fins), head(p - vec2(neck, spine(neck, own))));
    float belly = smoothstep(-0.2, 1.0, away / max(thick, 0.01)) * smoothstep(neck, neck - 4.0, p.x); // runs dry
    return pulled(inside, 1.3 - 0.7 * belly - 0.3 * (1.0 - pressed), vec2(p.x, 1.7 * away));
}

void main() {
    begin(laid);
    Mark carving = markAt(below.x, 56.0);
    vec2 p = vec2(carving.other < 0.5 ? carving.x : neck + 7.0 - carving.x, depth);
    finish(farAway, dragon(p, carving.own));
}
