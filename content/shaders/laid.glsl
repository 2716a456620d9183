// Multiplies a finished frame by the paper texture, if there is no post-processing that does it.
void main() { colour = vec4(sheetHere(), 1); }
