/** People would rather not save, and know why: the form stays as it is, without a problem. */
export class SaveCalledOff extends Error {
  override name = "SaveCalledOff";
}
