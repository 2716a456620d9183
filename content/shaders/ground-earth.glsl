#include "ground"

// Black earth, and in it the roots of a tree that stood here before people came.
// p: beside the tree, and below the floor. way: so far to the side it has gone at a depth of one unit.
float root(vec2 p, float way, float own) {
    float bend = way * pow(p.y, 0.75) + 0.35 * sin(1.3 * p.y + 9.0 * own), steep = 0.75 * way * pow(max(p.y, 0.4), -0.25);
    float away = (p.x - bend) / sqrt(1.0 + steep * steep), along = p.y * sqrt(1.0 + steep * steep), reach = 7.0 + 6.0 * own;
    float thick = 0.85 * (1.0 - along / reach) * (0.7 + 0.6 * noise(vec2(along * 0.7, own * 40.0)));
    return pulled(thick - abs(away), 1.3 - 0.8 * along / reach, vec2(along, 1.6 * away + 7.0 * own));
}

void main() {
    begin(torn);
    Mark tree = markAt(below.x, 50.0);
    float drawn = 0.0;
    for (float i = -2.0; i <= 2.0; i++) {
        float own = hash(vec2(i, tree.number));
        drawn = max(drawn, root(vec2(tree.x - 20.0 - 0.5 * i, max(depth, 0.0)), i * (2.2 + own) + own - 0.5, own));
    }
    finish(farAway, drawn);
}
