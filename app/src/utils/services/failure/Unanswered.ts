/** Nobody has answered a command, so it may have been done all the same. */
export class Unanswered extends Error {
  override name = "Unanswered";
}
