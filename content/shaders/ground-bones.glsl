#include "ground"

// Black earth, and in it what the hall was laid on: a giant's ribs, left as paper.
float ribs(vec2 p) {
    const float every = 4.6, count = 5.0;
    Mark giant = markAt(p.x, 54.0);
    float x = giant.x - 3.0 + 0.3 * p.y * p.y - 2.0 * p.y, number = clamp(floor(x / every), 0.0, count - 1.0), own = hash(vec2(number, giant.number));
    float part = clamp(p.y / (7.0 - 1.5 * abs(number - 1.0) + own), 0.0, 1.0); // those of the chest are the longest
    return (1.5 - 0.2 * number) * sqrt(1.0 - part) * (1.0 - 0.4 * part) - 0.3 * part - abs(x - (number + 0.5 + 0.1 * own) * every);
}

float body(vec2 p) { return max(0.3 + 0.2 * noise(vec2(p.x * 0.3, seed)) - p.y, -0.7 * ribs(p)); }

void main() {
    begin(laid);
    frays = 0.0;
    finish(0.0);
}
