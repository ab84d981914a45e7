import { numberKeys } from "@/config/themes/fields/numberProblem";
import { useAction } from "@/core/data/useAction";
import { S } from "@/generated/S";
import { askForPosition, currentPosition } from "@/platform/position";

/** As people type it. */
interface TypedPlace {
  readonly lat: string;
  readonly lng: string;
}

/** For a text field that takes a latitude or a longitude. */
export const degrees = { inputMode: numberKeys({}), dir: "ltr", autoComplete: "off" } as const;

/** Finds where the phone is, for the two fields of a place. `onProblem` gets the sentence when it can't. */
export const usePlaceHere = (onFound: (place: TypedPlace) => void, onProblem: (sentence: string) => void) =>
  useAction({
    async run() {
      try {
        if ((await askForPosition()) !== "granted") return onProblem(S.aeNoPermission);
        const { latitude, longitude } = await currentPosition({ precise: true });
        onFound({ lat: latitude.toFixed(5), lng: longitude.toFixed(5) });
      } catch {
        onProblem(S.aeNoLocation);
      }
    },
    failed: S.aeNoLocation,
  });
