#include "ground"

void main() {
    begin(torn);
    finish(rock());
}
