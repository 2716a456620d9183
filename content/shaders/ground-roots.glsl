#include "ground"

// The soil below bamboo, and stones that it has grown round.
void main() {
    begin(torn);
    finish(withBlocks(earth(depth), depth), 0.0);
}
