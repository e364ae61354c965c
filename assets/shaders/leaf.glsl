// The leaves of a TreeGenerator, four corners at one point each: red and green of the colour are the corner, blue is a
// tenth of the size, alpha the light.
#blend premultiplied
#cull none
uniform sampler2D _MainTex; // = white
uniform vec4 _Color; // = 0.3 0.5 0.16 1

#vertex
in vec3 position;
in vec2 uv;
in vec4 color;
uniform mat4 modelMatrix, viewMatrix, projectionMatrix;
out vec3 vU;
void main() {
  vU = vec3(uv, color.a);
  vec4 p = viewMatrix * modelMatrix * vec4(position, 1.);
  p.xy += (color.rg - vec2(.5, .25)) * color.b * 10.;
  gl_Position = projectionMatrix * p;
}

#fragment
in vec3 vU;
out vec4 o;
void main() { o = texture(_MainTex, vU.xy) * vec4(_Color.rgb * vU.z, 1.); }
