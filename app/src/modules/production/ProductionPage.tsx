/*
 * Lists the machines that are set up and gives each one a card. The page loads only the list, and
 * the cards fetch their own figures, so the list appears without waiting for them.
 */
import { useQueryClient } from "@tanstack/react-query";
import MachineIcon from "~icons/material-symbols/precision-manufacturing-outline-rounded";
import { KsEmptyState } from "@/config/themes";
import { useLoad } from "@/core/data/useLoad";
import { S } from "@/generated/S";
import { CardGrid } from "@/widgets/cards/Cards";
import { KsPage } from "@/widgets/page/KsPage";
import { MachineCard } from "./MachineCard";
import { fetchMachines, productionKey } from "./ProductionApi";

/** How well each machine has worked today. */
export const ProductionPage = () => {
  // Invalidating matches keys by their beginning. A refresh therefore reaches the list and also
  // each card's figures and offline time, which all start with productionKey.
  const queries = useQueryClient();
  const load = useLoad({ key: [...productionKey, "machines"], load: ({ client }) => fetchMachines(client) });
  return (
    <KsPage
      wide
      title={S.prdTitle}
      subtitle={({ length }) => (length === 0 ? S.prdNotConfigured : S.prdCount(length))}
      load={load}
      skeleton="chart"
      empty={<KsEmptyState icon={MachineIcon} title={S.prdNone} message={S.prdNoneBody} />}
      onRefresh={() => queries.invalidateQueries({ queryKey: productionKey })}
    >
      {(machines) => <CardGrid items={machines}>{(machine) => <MachineCard machine={machine} />}</CardGrid>}
    </KsPage>
  );
};
