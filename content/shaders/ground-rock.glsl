#include "ground"

void main() {
    begin(torn);
    Fold fold = foldAt(unbent(depth), broad); // the brush rests where one begins
    finish(rock(depth), 0.7 * fold.own * exp(-1.3 * fold.right) + 0.25 * fold.own * exp(-2.5 * fold.left));
}
