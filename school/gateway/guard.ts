import type { FastifyRequest } from 'fastify';
import { sampleSettings } from '../../settings/sample';
import type { Office } from '../core/office';
import type { Service } from '../core/service';
import { type KeyPair, SignatureCheck } from './signature';

/** China's side of the gateway and everybody else's have a key and a secret each. */
const regionOf: Record<string, 'hk' | 'cn'> = { main: 'hk', cn: 'cn' };

function pairFor(request: FastifyRequest): KeyPair | undefined {
  const region = regionOf[(request.params as { side: string }).side];
  return region && { key: sampleSettings.gatewayKey[region], secret: sampleSettings.gatewaySecret[region] };
}

/** Refuses what is not signed as it should be, with the reason in a header. */
export function signedRequestsOnly(office: Office): Service['guard'] {
  const check = new SignatureCheck(pairFor, office.world.now);
  return (request, form, reply) => {
    const fault = check.fault(request, form.fields);
    if (fault === undefined) return false;
    office.misunderstand(`${request.url}: ${fault}`);
    const reason = { 'x-ca-request-id': request.id, 'x-ca-error-message': encodeURI(fault) };
    void reply.code(400).headers(reason).send();
    return true;
  };
}
