#include "ground"

// A court lies on a black wall, and a dragon is carved into that.
const float neck = 34.0; // so far from the tip of its tail

// So far below the floor its body lies, each with waves of its own.
float spine(float x, float own) {
    float part = clamp(x / neck, 0.0, 1.0);
    return 2.5 - (0.5 + 1.1 * part) * smoothstep(1.0, 0.8, part) * sin((0.37 + 0.08 * own) * x + 1.5 * part);
}

// One pull of the brush from one place to another, thinner or broader on the way.
float stroke(vec2 p, vec2 from, vec2 to, float broad, float thin) {
    vec2 way = to - from;
    float part = clamp(dot(p - from, way) / dot(way, way), 0.0, 1.0), away = length(p - from - part * way);
    return pulled(mix(broad, thin, part) - away, 1.2 - 0.5 * part, vec2(part * length(way), 1.5 * away + from.y));
}

// p: before the neck. The eye is left black.
float head(vec2 p) {
    float drawn = max(stroke(p, vec2(0.0, -0.2), vec2(4.6, 0.0), 1.0, 0.5), stroke(p, vec2(4.5, -0.4), vec2(4.9, -0.7), 0.35, 0.2)); // brow and nose
    drawn = max(drawn, stroke(p, vec2(0.4, 0.7), vec2(3.9, 1.35), 0.55, 0.2)); // jaw
    drawn = max(drawn, stroke(p, vec2(1.6, 1.1), vec2(-0.9, 2.3), 0.3, 0.03)); // beard
    drawn = max(drawn, stroke(p, vec2(0.4, -0.9), vec2(-3.6, -1.7), 0.36, 0.04));
    drawn = max(drawn, stroke(p, vec2(1.3, -1.0), vec2(-1.4, -2.2), 0.3, 0.04)); // horns
    return drawn * (1.0 - sharp(0.22 - length(rotated(p - vec2(1.8, -0.45), 0.35) * vec2(0.45, 1.6))));
}

// One pull of a loaded brush, and spines that were flicked out of it. p: from the tip of its tail, and below the floor.
float dragon(vec2 p, float own) {
    float part = clamp(p.x / neck, 0.0, 1.0), slope = (spine(p.x + 0.2, own) - spine(p.x - 0.2, own)) / 0.4;
    float away = (p.y - spine(p.x, own)) / sqrt(1.0 + slope * slope), pressed = noise(vec2(p.x * 0.21, own * 30.0));
    float thick = 1.25 * pow(part, 0.8) * (1.0 - 0.35 * part * part) * (0.65 + 0.6 * pressed);
    float load = 1.4 - 0.75 * smoothstep(-0.2, 1.0, away / max(thick, 0.01)) - 0.4 * (1.0 - pressed);
    float back = pulled(min(thick - abs(away), min(p.x, neck + 0.5 - p.x)), load, vec2(p.x, 1.7 * away));
    Fold fin = foldAt(p.x - 1.2 * (away + thick), 1.5); // they lean back
    float tip = clamp(-(away + 0.8 * thick) / max((0.5 + 1.3 * fin.own * fin.own) * part, 0.01), 0.0, 1.0);
    float flicked = sharp(0.3 * (1.0 - tip) - abs(fin.left - 0.5)) * step(0.15, fin.own) * step(tip, 0.99) * step(away, 0.0) * step(part, 0.95);
    return max(max(back, flicked), head(p - vec2(neck, spine(neck, own))));
}

void main() {
    begin(laid);
    Mark carving = markAt(below.x, 56.0);
    vec2 p = vec2(carving.other < 0.5 ? carving.x : neck + 7.0 - carving.x, depth);
    finish(farAway, dragon(p, carving.own));
}
