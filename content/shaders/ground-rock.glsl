#include "ground"

// Rock of a gorge: a cleft parts it, which grows broader as it goes down.
float body(vec2 p) {
    Mark cleft = markAt(p.x, 52.0);
    float left = 3.0 * jagged(p.y * 0.45, cleft.number) + 0.5 * jagged(p.y * 2.1, seed), right = 2.4 * jagged(p.y * 0.55 + 0.4, cleft.own);
    float x = cleft.x - 22.0, open = min(x + 0.5 + 1.7 * p.y - left, 2.5 + 1.1 * p.y + right - x);
    return max(0.9 + 0.4 * jagged(p.x * 0.5, seed) - p.y, -0.6 * open);
}

void main() {
    begin(torn);
    Fold face = foldAt(below.x + 0.5 * depth + 0.9 * jagged(depth * 0.8, seed), 7.0);
    grain = vec2(3.0 * depth, 0.8 * below.x); // the brush came down each of its faces, and ran dry on few
    dry = step(0.66, face.own) * smoothstep(0.0, 3.0, face.left);
    finish(0.0);
}
