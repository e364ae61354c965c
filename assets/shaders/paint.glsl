// The paint slots of human models: three paints, then metal, glass, lights and cargo, which are the same for all.
uniform vec4 _Color1; // = 0.776 0.812 0.847 0.5
uniform vec4 _Color2; // = 0.169 0.259 0.349 0.5
uniform vec4 _Color3; // = 0.969 0.659 0.11 0.5
const vec3 kFixed[11] =
    vec3[](vec3(0.03155, 0.04145, 0.05819), vec3(0.26736, 0.31576, 0.37362), vec3(0.0008, 0.01607, 0.02899),
           vec3(0.03423, 0.58597, 1.), vec3(1., 0.88318, 0.63204), vec3(1., 0.06575, 0.03847),
           vec3(0.06381, 0.7519, 0.25903), vec3(0.00099, 0.00169, 0.0033), vec3(1., 0.65922, 0.03995),
           vec3(0.0226, 0.307, 0.077), vec3(0.15728, 0.04778, 0.02537));
// How much a paint slot shines: the alpha of the three paints goes from matt through satin, at 0.5, to gloss.
float finish(int slot) { return slot > 2 ? 1. : .1 + 1.8 * (slot == 0 ? _Color1.a : slot == 1 ? _Color2.a : _Color3.a); }
// Linear light of a paint slot.
vec3 paint(int slot) {
  return slot > 2 ? kFixed[slot - 3] : linear(slot == 0 ? _Color1.rgb : slot == 1 ? _Color2.rgb : _Color3.rgb);
}
