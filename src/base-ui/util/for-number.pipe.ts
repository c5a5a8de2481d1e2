import { Pipe, PipeTransform } from '@angular/core';

/** The numbers from 0 up to a count, to repeat a part of a template. */
@Pipe({ name: 'forNumber' })
export class ForNumberPipe implements PipeTransform {
  transform(count: number | null | undefined): number[] {
    return Array.from({ length: Math.max(count ?? 0, 0) }, (_, index) => index);
  }
}
