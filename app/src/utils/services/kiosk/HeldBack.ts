/** Nobody entered the PIN of the child lock, so the request wasn't sent. */
export class HeldBack extends Error {
  override name = "HeldBack";
}
