/** The child lock keeps a request back, since nobody gave its PIN. Nothing was sent. */
export class HeldBack extends Error {
  override name = "HeldBack";
}
