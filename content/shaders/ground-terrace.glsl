#include "ground"

// A palace rests on brackets of timber: a column's head carries an arm that bends up at its ends, and the arm three blocks.
const float beam = 1.0;

// Blocks are broader at their top.
float block(float off, float y, float wide, float high) { return min(min(y, high - y), wide - abs(off) - 0.5 * max(y - 0.4 * high, 0.0)); }

float body(vec2 p) {
    Mark found = markAt(p.x, 27.0);
    float off = found.x - 10.0 + 0.1 * (noise(vec2(p.y * 1.7, found.number)) - 0.5), away = abs(off);
    float y = p.y - beam + 0.08 * noise(vec2(p.x * 0.9, seed)), arm = min(y - 0.6, 1.75 - y - 0.08 * pow(max(away - 2.0, 0.0), 2.0));
    float three = block(away < 2.6 ? off : away - 5.2, y + 0.05, 1.25, 0.7);
    float head = block(off, y - 1.7, 2.3, 1.1), column = min(y - 2.5, 1.5 - away);
    return max(max(-y, three), max(min(arm, 6.3 - away), max(head, column)));
}

void main() {
    begin(laid);
    dim = 1.0;
    soaks = -0.45;
    finish(0.0);
}
