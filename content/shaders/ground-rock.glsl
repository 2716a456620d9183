#include "sunken"

// These mountains lay below the sea once: in their rock, which broke aslant, is what is left of a fish.
float fish(float drawn, vec2 p) { // p: from the middle of its spine towards its head
    float away = abs(p.y), part = p.x / 9.0, reach = 2.1 * sqrt(max(1.0 - part * part, 0.0)), back = p.x + 0.45 * away * away;
    float bone = abs(fract(back / 0.95) - 0.5) * 0.95, thick = 0.3 - 0.1 * away;
    drawn = over(drawn, min(min(thick - bone, reach - away), min(p.x + 8.0, 6.0 - p.x)), 0.4 - 0.5 * p.y, 1.4, vec2(away, back));
    drawn = over(drawn, min(0.3 + 0.02 * p.x - away, 8.5 - abs(p.x)), -3.0 * p.y, 1.4, p);
    drawn = flick(drawn, p, vec2(-7.5, 0.1), vec2(-12.5, -2.0), -0.3, 0.5); // tail
    drawn = flick(drawn, p, vec2(-7.5, -0.1), vec2(-12.0, 1.9), 0.3, 0.5);
    drawn = flick(drawn, p, vec2(6.2, 1.1), vec2(12.4, 1.3), -0.5, 0.4); // jaw
    float nose = (p.x - 6.0) / 6.5, skull = min(1.9 * sqrt(max(1.0 - nose, 0.0)) - abs(p.y), min(p.x - 6.0 + 0.25 * p.y * p.y, 0.8 + 0.3 * nose - p.y));
    float gill = abs(length(p - vec2(9.6, 0.0)) - 2.5) - 0.07;
    return over(drawn, min(skull, gill), 0.2 - 0.8 * p.y, 1.4, p) * (1.0 - sharp(0.42 - length(p - vec2(9.2, -0.5))));
}

void main() {
    begin(torn);
    Mark sea = markAt(below.x, 46.0);
    grain = vec2(depth, 0.7 * (below.x - 0.6 * depth - 1.5 * jagged(depth * 0.45, seed)));
    dry = 0.5 * smoothstep(0.3, 0.8, noise(vec2(0.09 * below.x, seed)));
    vec2 p = vec2(fromMiddle(sea), depth - 2.2);
    sink(fish(0.0, 1.3 * (rotated(p, -0.03) - vec2(0.0, 0.25 * sin(0.3 * p.x)))));
}
