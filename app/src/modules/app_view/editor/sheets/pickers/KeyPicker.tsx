/*
 * Opens a sheet with the keys that a device has reported, and resolves to the one that is tapped
 * or typed. The search field has two uses: it filters the loaded keys, and its text can itself be
 * taken as the key. That second way doesn't depend on the loaded list, so it also works when
 * loading fails.
 */
import { DeviceId } from "@kestrin/client";
import { useState } from "react";
import KeyboardIcon from "~icons/material-symbols/keyboard-outline-rounded";
import { KsIconChip, KsSearchField, KsSheet, modalOf, openLayer, type LayerHandle } from "@/config/themes";
import { useLoad } from "@/core/data/useLoad";
import { S } from "@/generated/S";
import { quantityOf } from "@/modules/device/quantities";
import { searchable } from "@/utils/searchable";
import { Loaded } from "@/widgets/page/Loaded";
import { ChoiceRow } from "@/widgets/pick/ChoiceRow";
import { Nothing } from "../parts/SettingsSheet";
import styles from "./pickers.module.css";

interface Question {
  /** Undefined for a variable without a device. */
  deviceId: string | undefined;
  chosen: string | undefined;
}

/** Asks for one of the readings of a device. One that it hasn't sent yet can be typed. */
export const pickKey = (question: Question): Promise<string | undefined> =>
  openLayer<string>((layer) => <KeyPicker layer={layer} {...question} />);

/**
 * Gives "" if the quantity has no name besides its key, so that a row doesn't show the same word
 * twice.
 */
const nameOf = (key: string) => {
  const { name } = quantityOf(key, { severalMeters: true });
  return name === key ? "" : name;
};

const KeyPicker = ({ layer, deviceId, chosen }: Question & { layer: LayerHandle<string> }) => {
  // The device id is part of the key, which keeps the lists of different devices apart.
  const load = useLoad({
    key: ["readingKeys", deviceId],
    // Without a device the list is empty and no request is made. The sort compares character
    // codes, so "relay10" comes before "relay2".
    load: async ({ client }) =>
      deviceId ? (await client.getAttributeService().getTimeseriesKeys(DeviceId(deviceId))).toSorted() : [],
  });
  const [search, setSearch] = useState("");
  // The typed text is offered as a key unless a reported key equals it exactly. Capitals count
  // here but not in the filter: with "level" reported, "Level" still lists it and is offered as a
  // key of its own. The note that there are no readings is shown only while nothing is typed, so
  // it doesn't stand below such an offer.
  return (
    <KsSheet
      {...modalOf(layer)}
      tall
      title={S.edReading}
      top={<KsSearchField instant placeholder={S.edReading} onSearch={setSearch} />}
    >
      {search && !load.data?.includes(search) && (
        <div className={styles.list}>
          <ChoiceRow
            name={S.edUseKey(search)}
            leading={<KsIconChip icon={KeyboardIcon} size={38} />}
            onTap={() => layer.close(search)}
          />
        </div>
      )}
      <Loaded small load={load} empty={!search && <Nothing>{S.edNoReadings}</Nothing>}>
        {(keys) => (
          <div className={styles.list}>
            {keys
              .filter((key) => searchable(`${key}\n${nameOf(key)}`).includes(searchable(search)))
              .map((key) => (
                <ChoiceRow
                  key={key}
                  name={key}
                  trailing={
                    <span aria-hidden className={styles.offline}>
                      {nameOf(key)}
                    </span>
                  }
                  search={search}
                  chosen={key === chosen}
                  onTap={() => layer.close(key)}
                />
              ))}
          </div>
        )}
      </Loaded>
    </KsSheet>
  );
};
