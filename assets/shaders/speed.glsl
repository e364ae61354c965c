// The streaks of a boost: see Speed. _SpeedY: how far they have run; _SpeedA: how strong they are.
#blend add
#cull none
uniform float _SpeedY, _SpeedA;

#vertex
in vec3 position;
in vec2 uv;
uniform mat4 modelMatrix, viewMatrix, projectionMatrix;
out vec2 vUV;
out float vDepth;
void main() {
  vUV = uv;
  vDepth = position.z;
  gl_Position = projectionMatrix * viewMatrix * modelMatrix * vec4(position, 1.);
}

#fragment
in vec2 vUV;
in float vDepth;
out vec4 o;
void main() {
  float across = max(1. - abs(fract(vUV.x / .333) * 2. - 1.), 0.), along = fract(vUV.y + _SpeedY);
  float dash = smoothstep(0., .03, along) * smoothstep(.4, .03, along);
  o = vec4(vec3(.6, .78, 1.) * across * across * dash * smoothstep(220., 90., vDepth) * clamp(_SpeedA, 0., 1.) * .7, 1.);
}
