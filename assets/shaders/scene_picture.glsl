// The picture of the scene over the whole screen, before the interface is drawn. _Color: the tint of a place's colour
// style; _gain: how much of it shows, in thirds.
#cull none
#depth off
#queue 1
uniform sampler2D _MainTex; // = black
uniform vec4 _Color; // = 1 1 1 1
uniform float _gain; // = 3

#vertex
in vec2 uv;
out vec2 vUV;
flat out vec3 vTint;
void main() {
  vUV = uv;
  vTint = mix(vec3(1.), _Color.rgb, _gain / 3.);
  gl_Position = vec4(uv * 2. - 1., 0., 1.);
}

#fragment
in vec2 vUV;
flat in vec3 vTint;
out vec4 o;
void main() { o = vec4(texture(_MainTex, vUV).rgb * vTint, 1.); }
