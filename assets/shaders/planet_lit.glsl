// A planet whose light is baked, too: see PlanetPictures::Lit.
#blend premultiplied
#cull none
uniform sampler2D _MainTex; // = clear

#vertex
in vec3 position;
in vec2 uv;
uniform mat4 modelMatrix, viewMatrix, projectionMatrix;
out vec2 vUV;
void main() {
  vUV = uv;
  gl_Position = projectionMatrix * viewMatrix * modelMatrix * vec4(position, 1.);
}

#fragment
in vec2 vUV;
out vec4 o;
void main() { o = texture(_MainTex, vUV); }
