/*
 * Offers one button for each channel table, which opens a `MapSheet` for that table in a layer.
 * The card takes no settings from the page, so the page's draft and save button don't cover what
 * is exposed.
 */
import GridIcon from "~icons/material-symbols/grid-view-outline-rounded";
import { Ks, KsButton, KsButtons, openLayer } from "@/config/themes";
import { S } from "@/generated/S";
import { ConfigCard } from "../fields/ConfigCard";
import { useConfigRpc } from "../frame/useConfigDevice";
import { MapSheet } from "./MapSheet";

/**
 * `table` identifies the table to the sheet and serves as the React key, so it must stay unique;
 * `label` is only for display.
 */
const channelTables = () => [
  { table: "input", label: S.ctInputs },
  { table: "output", label: S.ctOutputs },
  { table: "dac", label: "DAC" },
  { table: "adc", label: "ADC" },
  { table: "sensor", label: S.secSensors },
];

export function ExposedCard() {
  const rpc = useConfigRpc();
  return (
    <ConfigCard title={S.dhkExposed} subtitle={S.dhkExposedHint} icon={GridIcon} color={Ks.palette.violet}>
      <KsButtons>
        {channelTables().map(({ table, label }) => (
          <KsButton
            key={table}
            look="outlined"
            onClick={() => void openLayer((layer) => <MapSheet {...{ layer, rpc, table, label }} />)}
          >
            {label}
          </KsButton>
        ))}
      </KsButtons>
    </ConfigCard>
  );
}
