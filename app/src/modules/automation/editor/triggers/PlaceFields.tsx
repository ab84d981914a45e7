/*
 * Edits the coordinates of a trigger, either typed by hand or filled in from the current position.
 * Both ways report through the same `set`, so the fields show a located place as if it had been
 * typed.
 */
import HereIcon from "~icons/material-symbols/my-location-rounded";
import { KsButton, KsFieldRow, KsStack, KsTextField, showSnack } from "@/config/themes";
import { S } from "@/generated/S";
import { numbersMeant } from "@/utils/typedNumber";
import { degrees, usePlaceHere } from "@/widgets/map/usePlaceHere";
import type { EditorTrigger } from "../trigger";

type Place = Pick<EditorTrigger, "lat" | "lng">;

/**
 * An empty field is no error here. Otherwise one reading of the text within the range is enough:
 * 95 is too much for a latitude, with its limit of 90, but fits a longitude, with its limit of
 * 180.
 */
const problemOf = (typed: string, most: number) =>
  typed.trim() === "" || numbersMeant(typed).some((number) => Math.abs(number) <= most)
    ? undefined
    : S.avRangeHint(-most, most);

/**
 * Needs only the two coordinates, so each trigger kind that has a place can use it.
 */
export const PlaceFields = ({ trigger, set }: { trigger: Place; set: (part: Partial<Place>) => void }) => {
  const locate = usePlaceHere(set, showSnack);
  return (
    <KsStack gap={10}>
      <KsFieldRow least={6}>
        <KsTextField
          {...degrees}
          label={S.aeLatitude}
          error={problemOf(trigger.lat, 90)}
          value={trigger.lat}
          onChange={(lat) => set({ lat })}
        />
        <KsTextField
          {...degrees}
          label={S.aeLongitude}
          error={problemOf(trigger.lng, 180)}
          value={trigger.lng}
          onChange={(lng) => set({ lng })}
        />
      </KsFieldRow>
      <KsButton look="tinted" icon={HereIcon} busy={locate.isBusy()} onClick={() => void locate.run()}>
        {S.aeUseMyLocation}
      </KsButton>
    </KsStack>
  );
};
