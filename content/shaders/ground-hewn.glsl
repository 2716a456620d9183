#include "ground"

// A court lies on a black wall, and a dragon is carved into that.
float body(vec2 p) { return farAway; }

const float whole = 40.0; // in units

// One pull of a loaded brush, from the tip of its tail to where its neck is lost in the dark, and spines that were flicked out of it.
// p: from that tip, and below the floor.
float dragon(vec2 p, float own) {
    float part = clamp(p.x / whole, 0.0, 1.0), turn = (0.37 + 0.08 * own) * p.x + 1.5 * part, high = 0.5 + 1.2 * part;
    float away = (p.y - 2.5 + high * sin(turn)) / sqrt(1.0 + pow(0.45 * high * cos(turn), 2.0));
    float pressed = noise(vec2(p.x * 0.21, own * 30.0)), thick = 0.95 * pow(part, 0.6) * (1.0 - 0.25 * part) * (0.55 + 0.75 * pressed);
    float load = 1.35 - 1.4 * smoothstep(0.75, 1.0, part) - 0.75 * smoothstep(-0.2, 1.0, away / max(thick, 0.01)) - 0.5 * (1.0 - pressed);
    float pulled = sharp(min(thick - abs(away), min(p.x, whole - p.x))) * leaves(load - bristles(vec2(p.x, 1.7 * away)));
    Fold spine = foldAt(p.x - 1.2 * (away + thick), 1.5); // they lean back
    float reach = (0.5 + 1.3 * spine.own * spine.own) * part, tip = clamp(-(away + 0.8 * thick) / max(reach, 0.01), 0.0, 1.0);
    float flicked = sharp(0.3 * (1.0 - tip) - abs(spine.left - 0.5)) * step(0.15, spine.own) * step(tip, 0.99) * step(away, 0.0) * step(part, 0.85);
    return max(pulled, flicked);
}

void main() {
    begin(laid);
    Mark carving = markAt(below.x, 53.0);
    vec2 p = vec2(carving.other < 0.5 ? carving.x : whole - carving.x, depth);
    finish(-0.6 * dragon(p, carving.own) * (1.0 - floats));
}
