import HereIcon from "~icons/material-symbols/my-location-rounded";
import { KsButton, KsFieldRow, KsTextField } from "@/config/themes";
import { useAction } from "@/core/data/useAction";
import { S } from "@/generated/S";
import { askForPosition, currentPosition } from "@/platform/position";
import type { EditorTrigger } from "../trigger";
import styles from "./triggers.module.css";

type Place = Pick<EditorTrigger, "lat" | "lng">;

export const PlaceFields = ({ trigger, set }: { trigger: Place; set: (part: Partial<Place>) => void }) => {
  const locate = useAction({
    async run() {
      if ((await askForPosition()) !== "granted") return S.aeNoPermission;
      const { latitude, longitude } = await currentPosition({ precise: true });
      set({ lat: latitude.toFixed(5), lng: longitude.toFixed(5) });
      return undefined;
    },
    done: (refusal) => refusal,
    failed: () => S.aeNoLocation,
  });
  return (
    <div className={styles.place}>
      <KsFieldRow least={6}>
        <KsTextField {...degrees} label={S.aeLatitude} value={trigger.lat} onChange={(lat) => set({ lat })} />
        <KsTextField
          {...degrees}
          label={S.aeLongitude}
          value={trigger.lng}
          onChange={(lng) => set({ lng })}
        />
      </KsFieldRow>
      <KsButton look="tinted" icon={HereIcon} busy={locate.isBusy()} onClick={() => void locate.run()}>
        {S.aeUseMyLocation}
      </KsButton>
    </div>
  );
};

const degrees = { inputMode: "decimal", dir: "ltr", autoComplete: "off" } as const;
