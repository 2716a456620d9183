#include "sky"

// What is behind everything out of doors: paper, and a wash from above.
void main() { colour = vec4(lit(mix(paper, above, wet > 0.0 ? blooms() : coats())), 1.0); }
