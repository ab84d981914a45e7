import { useServices } from "@/core/context/services";
import { useLoad } from "@/core/data/useLoad";
import { CompanyApi, companyKeys } from "../CompanyApi";

export const useSites = () => {
  const { backend } = useServices();
  return useLoad({ key: companyKeys.sites, load: () => CompanyApi.sites(backend) });
};
