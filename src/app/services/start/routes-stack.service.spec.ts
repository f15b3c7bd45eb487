import { TestBed } from '@angular/core/testing';
import { NavigationEnd, Router } from '@angular/router';
import { Subject } from 'rxjs';
import { RoutesStackService } from './routes-stack.service';

describe('RoutesStackService', () => {
  const opened: string[] = [];
  const start = () => {
    const events = new Subject<unknown>();
    const navigateByUrl = (url: string) => {
      opened.push(url);
      return url === '/gone' ? Promise.reject(new Error('no such page')) : Promise.resolve(true);
    };
    TestBed.resetTestingModule().configureTestingModule({
      providers: [{ provide: Router, useValue: { events, navigateByUrl } }],
    });
    const visit = (url: string) => events.next(new NavigationEnd(1, url, url));
    return { service: TestBed.inject(RoutesStackService), visit };
  };

  beforeEach(() => localStorage.clear());

  it.each([
    ['a step back', ['/issues', '/issues/5', '/issues/5/history', '/issues/5'], ['/issues', '/issues/5']],
    ['a loop', ['/issues/5', '/a', '/b', '/issues/5'], ['/issues/5']],
    ['the sign-in page', ['/issues', '/login'], ['/issues']],
  ])('forgets %s', (_, visited, kept) => {
    const { service, visit } = start();
    service.initRecording();
    visited.forEach(visit);
    expect(JSON.parse(localStorage.getItem('routesStack')!)).toEqual(kept);
    expect(start().service.needRestoreRoutes()).toBe(kept.length > 1);
  });

  it('opens the pages again one after another, also behind one that is gone', async () => {
    vi.spyOn(console, 'log').mockReturnValue();
    vi.spyOn(console, 'error').mockReturnValue();
    localStorage.setItem('routesStack', '["/issues","/gone","/issues/5"]');
    await start().service.restoreRoutesStack();
    expect(opened).toEqual(['/issues', '/gone', '/issues/5']);
  });
});
