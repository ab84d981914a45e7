/** People have cancelled the save themselves: the form stays as it is, without a problem. */
export class SaveCalledOff extends Error {
  override name = "SaveCalledOff";
}
