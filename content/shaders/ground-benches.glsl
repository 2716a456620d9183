#include "ground"

// The stone of a quarry, black and without a gap. It splits aslant, in long splinters.
float body(vec2 p) { return farAway; }

// One split: broad soon after it begins, and then ever finer. Its borders broke each in its own way.
float split(vec2 p, vec2 from, vec2 way, float broad) {
    float reach = length(way);
    vec2 q = mat2(way.x, -way.y, way.y, way.x) * (p - from) / reach;
    float along = q.x / reach, side = sign(q.y), opens = min(along / 0.22, (1.0 - along) / 0.78);
    float chips = 0.7 + 0.6 * jagged(q.x * 0.45, side + from.x) + 0.15 * jagged(q.x * 1.9, side + from.y);
    return sharp(broad * opens * chips - abs(q.y)) * leaves(1.25 - 0.8 * along - bristles(vec2(q.x, q.y + from.x)));
}

float splits(vec2 p) {
    p.x = markAt(p.x, 50.0).x;
    float large = split(p, vec2(30.0, 0.3), vec2(-26.0, 4.4), 0.75), small = split(p, vec2(13.5, 0.9), vec2(-7.0, 1.1), 0.22);
    return max(max(large, small), split(p, vec2(35.0, 1.9), vec2(-14.0, 2.5), 0.45));
}

void main() {
    begin(laid);
    finish(-0.75 * (1.0 - floats) * splits(below));
}
