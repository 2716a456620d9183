#include "ground"

// A court lies on a black wall, and a dragon is carved into that.
float body(vec2 p) { return farAway; }

const float whole = 40.0; // in units

// One pull of the brush, from the tip of its tail to where its neck is lost in the dark, with a crest. p: from that tip, and below the floor.
float dragon(vec2 p, float own) {
    float part = clamp(p.x / whole, 0.0, 1.0), turn = (0.37 + 0.08 * own) * p.x + 1.5 * part, high = 0.5 + 1.2 * part;
    float away = (p.y - 2.5 + high * sin(turn)) / sqrt(1.0 + pow(0.45 * high * cos(turn), 2.0));
    float thick = 0.85 * pow(part, 0.6) * (1.0 - 0.25 * part), spike = fract(0.7 * noise(vec2(p.x * 0.5, own)) - 0.95 * p.x);
    float crest = away < 0.0 ? thick * (0.4 + 0.5 * noise(vec2(p.x * 0.4, own + 3.0))) * pow(spike, 1.6) : 0.0;
    float load = 1.25 - 1.4 * smoothstep(0.78, 1.0, part) - 0.4 * smoothstep(0.0, thick, away);
    return sharp(min(thick + crest - abs(away), min(p.x, whole - p.x))) * leaves(load - bristles(vec2(p.x, 1.7 * away)));
}

void main() {
    begin(laid);
    Mark carving = markAt(below.x, 53.0);
    vec2 p = vec2(carving.other < 0.5 ? carving.x : whole - carving.x, depth);
    finish(-0.75 * dragon(p, carving.own) * (1.0 - floats));
}
