// For the vertex stage of shaders whose meshes are drawn many at a time: each copy brings its own matrix.
#instanced
in mat4 modelMatrix;
uniform mat4 viewMatrix, projectionMatrix;
// A normal in the world, of any length. The cofactors turn it rightly under uneven scales too.
vec3 turned(vec3 n) {
  vec3 x = modelMatrix[0].xyz, y = modelMatrix[1].xyz, z = modelMatrix[2].xyz, yz = cross(y, z);
  return mat3(yz, cross(z, x), cross(x, y)) * n * sign(dot(x, yz));
}
