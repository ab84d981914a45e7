// The package only has types for its full build. The light one lacks subtitles, other languages and DRM.
declare module "hls.js/light" {
  export { default, LoadStats } from "hls.js";
}
